import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../core/go-home';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';

/** Says that there are no offers. */
@Component({
  selector: 'app-no-offers',
  imports: [IonButton],
  template: `
    <img src="assets/img/empty_sad_phone.svg" alt="" />
    <h2 class="mz-lead">Actualmente no tenemos<br />ofertas disponibles para ti</h2>
    @if (isMigrated) {
      <ion-button (click)="goHome()">Volver a mi línea</ion-button>
    }
  `,
  host: { class: 'mz-card mz-empty' },
})
export class NoOffersComponent {
  protected readonly goHome = goHome();
  protected readonly isMigrated =
    inject(ProductService).selectedProduct.current?.originSystem === OriginSystems.QOST;
}
