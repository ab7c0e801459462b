import { Component, computed, inject, input, output } from '@angular/core';
import { CustomerService } from '../../core/customer/customer.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HiddenCardsService } from '../hidden-cards.service';
import { checkServiceCardLimit, notStartsWith } from '../service-cards';

/** Shows a service card as a row. The first row has the heading, the fourth the button "Otros servicios". */
@Component({
  selector: 'app-service-row',
  imports: [RowComponent],
  template: `
    @if (!validateComponentExists()) {
      <div class="mz-section"><h2>Servicios</h2></div>
    }
    @if (!classHide()) {
      <app-row [icon]="icon()" [label]="label()" (picked)="picked.emit()" />
    }
    @if (!validateComponentExistsFinish() && hiddenCards.servHideName2().length) {
      <button class="more mz-link" (click)="hiddenCards.removeClassHide()">
        Otros servicios
        <img class="mz-icon" src="assets/icon/chevron-down-outline.svg" alt="" />
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .more {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--mz-2);
      min-height: var(--mz-target);
    }
  `,
})
export class ServiceRowComponent {
  private readonly customerService = inject(CustomerService);
  protected readonly hiddenCards = inject(HiddenCardsService);

  /** Selector of the card, by which the lists of cards know it. */
  readonly selector = input.required<string>();
  /** Name of the card's widget, if it may wait behind "Otros servicios". */
  readonly widget = input('');
  readonly label = input.required<string>();
  readonly icon = input.required<string>();
  /** Selectors of the cards on the page. */
  readonly created = input(this.customerService.componentsCreated.current ?? []);
  /**
   * Selector of the card that must come first on the page for this row to have the heading. Without it, this card must
   * be the first service card.
   */
  readonly headedBy = input('');
  readonly picked = output();

  protected readonly classHide = computed(() => this.hiddenCards.hides(this.widget()));
  protected readonly validateComponentExists = computed(() =>
    this.headedBy()
      ? notStartsWith(this.created(), this.headedBy())
      : notStartsWith(this.customerService.servicesCreated, this.selector()),
  );
  protected readonly validateComponentExistsFinish = computed(() =>
    checkServiceCardLimit(this.created(), this.selector()),
  );
}
