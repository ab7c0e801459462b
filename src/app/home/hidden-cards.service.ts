import { inject, Injectable, signal } from '@angular/core';
import { CustomerService } from '../core/customer/customer.service';
import { serviceCards } from '../core/customer/service-cards';

/** Only these rows can carry "Otros servicios". */
const WITH_MORE = [
  'app-service-lma',
  'app-service-quib',
  'app-service-amazon',
  'app-service-another-mobile',
];

/** A home shows four service cards; the others wait behind "Otros servicios". */
@Injectable({ providedIn: 'root' })
export class HiddenCardsService {
  private readonly customerService = inject(CustomerService);
  /** Their widget names. */
  readonly servHideName2 = signal<readonly string[]>([]);

  /** A card asks with its own name. None hides where nothing would bring it back. */
  hides(widget: string): boolean {
    const fourth = serviceCards(this.customerService.componentsCreated.current ?? [])[3];
    return WITH_MORE.includes(fourth ?? '') && this.servHideName2().includes(widget);
  }

  removeClassHide(): void {
    this.servHideName2.set([]);
  }
}
