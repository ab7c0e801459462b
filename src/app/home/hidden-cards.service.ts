import { Injectable, signal } from '@angular/core';

/** A home shows four service cards; the others wait behind "Otros servicios". */
@Injectable({ providedIn: 'root' })
export class HiddenCardsService {
  /** Their widget names. A card that finds its own here starts hidden. */
  readonly servHideName2 = signal<readonly string[]>([]);
}
