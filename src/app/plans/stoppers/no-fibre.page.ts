import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { ServiceAddressService } from '../address/service-address.service';
import { HogarService } from '../home/hogar.service';

/** Says that the address has no fibre yet. */
@Component({
  selector: 'app-no-fibre-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/shop/no-fibre-yet.svg"
      heading="Pronto Fibra Óptica en tu zona"
      [lines]="['Estamos trabajando para llevar la mejor tecnología de fibra óptica a tu hogar.']"
    >
      <app-header title="Confirmación" [backTo]="home" />
      <ion-button (click)="leave()">Volver al inicio</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NoFibrePage {
  private readonly address = inject(ServiceAddressService);
  private readonly hogarService = inject(HogarService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly goHome = goHome();

  protected readonly home = MainRoutes.home;

  constructor() {
    onBackKey(() => void this.goHome());
    this.report('migra_fo_stopper_no_fibra');
  }

  protected leave(): void {
    this.report('migra_fo_volver_inicio');
    void this.goHome();
  }

  private report(event: string): void {
    this.hogarService.tell(event, this.product, { flow: this.address.flowName });
  }
}
