import { inject, Injectable, signal } from '@angular/core';
import { CustomerService } from '../core/customer/customer.service';
import { serviceCards } from './service-cards';

/** Cards whose row can carry the button "Otros servicios". */
const WITH_MORE = [
  'app-service-lma',
  'app-service-quib',
  'app-service-amazon',
  'app-service-another-mobile',
];

/** Knows which service cards are hidden: a home shows four, the others wait behind "Otros servicios". */
@Injectable({ providedIn: 'root' })
export class HiddenCardsService {
  private readonly customerService = inject(CustomerService);
  /** Widget names of the hidden cards. */
  readonly servHideName2 = signal<readonly string[]>([]);

  /** True when the card of this widget is hidden. Without a row for the button "Otros servicios", no card is hidden. */
  hides(widget: string): boolean {
    const fourth = serviceCards(this.customerService.componentsCreated.current ?? [])[3];
    return WITH_MORE.includes(fourth ?? '') && this.servHideName2().includes(widget);
  }

  removeClassHide(): void {
    this.servHideName2.set([]);
  }
}
