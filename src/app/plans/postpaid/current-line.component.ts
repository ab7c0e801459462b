import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** The prepaid line below the plans that it can have, and the way on with the chosen one. */
@Component({
  selector: 'app-current-line',
  imports: [IonButton],
  template: `
    <p>
      <span>
        <small>Plan Actual</small>
        <b>{{ kind() }} {{ line()?.publicId ?? line()?.identifier }}</b>
      </span>
      <small>Apps Ilimitadas</small>
    </p>
    <ion-button [disabled]="isDisabled()" (click)="wanted.emit()">Lo quiero</ion-button>
  `,
  styles: `
    p {
      display: flex;
      align-items: end;
      justify-content: space-between;
      gap: var(--mz-3);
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
  readonly line = input.required<SelectedProduct | null>();
  readonly isDisabled = input(true);
  readonly wanted = output();

  protected readonly kind = computed(() =>
    this.line()?.productID === ProductTypes.PREPAGO ? 'Prepago' : 'Rodived',
  );
}
