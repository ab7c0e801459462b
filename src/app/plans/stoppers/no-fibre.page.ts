import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { eventContext } from '../../core/analytics/event-context';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { HogarService } from '../home/hogar.service';

/** The address has no fibre yet. */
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
  private readonly storage = inject(StorageService);
  private readonly hogarService = inject(HogarService);
  private readonly context = eventContext();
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
    const { selectedProduct, selectedCustomer } = this.context;
    if (!selectedProduct) return;
    const address = this.storage.getJsonData<{ flowName?: string }>('updateAddressUtils', 'record');
    this.hogarService.setFirebaseHogarDimensions(event, selectedProduct, selectedCustomer, {
      cf_origen: selectedProduct.totalPriceWithTax,
      tecnologia_origen: selectedProduct.internetTechnology,
      flow: address?.flowName ?? '',
    });
  }
}
