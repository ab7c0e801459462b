import { Component, inject, input } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenPlanService } from '../../plans/postpaid/chosen-plan.service';
import { PrepaidEventsService } from '../../plans/postpaid/prepaid-events.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { LineFormType, REQUEST_KINDS } from '../request-kinds';
import { LineFormComponent } from './line-form.component';

/** Holds the form for the product that is selected when the page opens. Another add-on gets a new, empty form. */
@Component({
  selector: 'app-line-form-page',
  imports: [HeaderComponent, LineFormComponent],
  template: `
    <app-header
      [title]="kinds[type()].title"
      [backTo]="type() === 'cancellation2' ? home : menu"
      quiet
      (click)="tellBack()"
    />
    @for (addOn of product ? [name()] : []; track addOn) {
      <app-line-form
        [type]="type()"
        [scope]="cancellationType()"
        [chosenLine]="phoneNumber()"
        [named]="addOn"
        [product]="product!"
      />
    }
  `,
  host: { class: 'ion-page' },
})
export class LineFormPage {
  /** Route parameters: the request, and how much of the service it is for. */
  readonly type = input.required<LineFormType>();
  readonly cancellationType = input('');
  /** Matrix parameter: the chosen line of a bundle. */
  readonly phoneNumber = input('');
  /** Query parameter: an add-on to cancel. */
  readonly name = input('');

  private readonly events = inject(PrepaidEventsService);
  private readonly chosenPlan = inject(ChosenPlanService);
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly kinds = REQUEST_KINDS;
  protected readonly menu = MENU;
  protected readonly home = `/${MainRoutes.home}`;

  protected tellBack(): void {
    if (isPrepaidProduct(this.product)) this.events.tellBack('paso 2', this.chosenPlan.plan?.name);
  }
}
