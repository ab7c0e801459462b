import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** Shows the customer's present plan below a list of plans, with the button that goes on with the chosen plan. */
@Component({
  selector: 'app-current-line',
  imports: [IonButton],
  template: `
    <p>
      <span>
        <small>Plan Actual</small>
        <b>{{ name() }}</b>
      </span>
      <span>
        <b>{{ kind() }}</b>
        <small>{{ detail() }}</small>
      </span>
    </p>
    <ion-button [disabled]="isDisabled()" (click)="wanted.emit()">Lo quiero</ion-button>
  `,
  styles: `
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: end;
      justify-content: space-between;
      gap: 0 var(--mz-3);
    }

    span:last-child {
      text-align: end;
    }

    b {
      display: block;
      font: var(--mz-strong);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'mz-actions' },
})
export class CurrentLineComponent {
  readonly name = input.required<string>();
  /** Kind of a line without a plan: "Prepago". */
  readonly kind = input('');
  readonly detail = input('Apps Ilimitadas');
  readonly isDisabled = input(true);
  readonly wanted = output();
}

export const prepaidKind = (line: SelectedProduct | null) =>
  line?.productID === ProductTypes.PREPAGO ? 'Prepago' : 'Rodived';

/** Name of a prepaid line: "Prepago 987 654 321". */
export const prepaidName = (line: SelectedProduct | null) =>
  `${prepaidKind(line)} ${spaceLines(line?.publicId ?? line?.identifier ?? '')}`;
