import { inject, Injectable, signal } from '@angular/core';
import { distinctUntilChanged, merge } from 'rxjs';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { RedeemedBonus } from './bonus-results';

/** Keeps the bonus that the selected product has just redeemed, for the page that confirms it. */
@Injectable({ providedIn: 'root' })
export class RedeemedBonusService {
  readonly bonus = signal<RedeemedBonus | null>(null);

  constructor() {
    merge(
      inject(ProductService).picked$.pipe(distinctUntilChanged()),
      inject(SessionEvents).ended$,
    ).subscribe(() => this.bonus.set(null));
  }
}
