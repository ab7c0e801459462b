import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { REQUEST_KINDS } from '../request-kinds';
import { MENU } from '../request-routes';
import { SecondFormComponent } from './second-form.component';
import { HireType } from './for-hire';
import { FiledType } from './second-request-filing.service';

/** The form for one product: whoever picks another one gets an empty form. */
@Component({
  selector: 'app-second-form-page',
  imports: [HeaderComponent, SecondFormComponent],
  template: `
    <app-header
      [type]="7"
      [title]="kinds[type()].title"
      [showBack]="true"
      [showBtn]="true"
      [backButton2]="menu"
    />
    @for (product of products(); track product.identifier) {
      <app-assistance-segment-request-form2
        [type]="type()"
        [scope]="cancellationType()"
        [chosenLine]="phoneNumber()"
        [named]="name()"
        [product]="product"
      />
    }
  `,
  host: { class: 'ion-page' },
})
export class SecondFormPage {
  /** Route parameters. */
  readonly type = input.required<FiledType | HireType | 'suspension2'>();
  readonly cancellationType = input('');
  /** Matrix parameter: the line of a bundle. */
  readonly phoneNumber = input('');
  /** Query parameter: an add-on that is to go. */
  readonly name = input('');

  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);
  protected readonly kinds = REQUEST_KINDS;
  protected readonly menu = MENU;
  protected readonly products = computed(() => [this.product()].flatMap((one) => one ?? []));
}
