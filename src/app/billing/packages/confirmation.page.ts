import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { links } from '../../../environments/links';
import { SwrveService } from '../../core/analytics/swrve.service';
import { goHome } from '../../core/go-home';
import { knownCode } from '../../core/known-code';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { onePageBack } from '../../core/navigation/one-page-back';
import { isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { FactsComponent } from '../../shared/facts/facts.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../shared/result/result.component';
import { PackageAnalytics } from './package-analytics.service';
import { PackageFlowService } from './package-flow.service';
import { firstPage } from './package-records';

const TERMS = '/app-convergente/contrato_paquetes-postpago/condiciones.pdf';
const ENGAGEMENT_EVENTS: Readonly<Record<number, string>> = {
  [ProductTypes.POSTPAGO]: 'pantalla_confirmación_comprapaquetepostpago',
  [ProductTypes.PREPAGO]: 'pantalla_confirmación_comprapaqueteprepago',
};

/** Says that the package was bought. */
@Component({
  selector: 'app-package-confirmacion',
  imports: [CellphonePipe, FactsComponent, HeaderComponent, IonButton, ResultComponent, SolesPipe],
  template: `
    <app-result picture="assets/icon/svg/ok order_2.svg" heading="Tu paquete se encuentra activo">
      <app-header title="Confirmación" control="none" />
      <app-facts
        [rows]="[
          ['Paquete:', isOnBill && item.name],
          ['Línea:', item.line | cellphone],
          ['Total:', item.amount | soles],
          ['Método de pago:', isOnBill ? 'Recibo' : 'Saldo de Recarga'],
          ['Fecha:', order.date],
          ['Hora:', order.hour],
          ['Número de pedido:', isOnBill && knownCode(order.orderNumber)],
        ]"
      />
      @if (isOnBill) {
        <button class="mz-link" (click)="openContract()">
          Descarga los términos y condiciones
        </button>
      }
      <ion-button (click)="onRedirect(true)">COMPRAR OTRO PAQUETE</ion-button>
      <ion-button fill="outline" (click)="onRedirect(false)">VOLVER A MI LINEA</ion-button>
    </app-result>
  `,
  styles: `
    .mz-link {
      align-self: center;
      color: var(--mz-action);
      text-decoration: underline;
    }
  `,
  host: { class: 'ion-page' },
})
export class PackageConfirmationComponent implements OnInit {
  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(PackageAnalytics);
  private readonly swrveService = inject(SwrveService);

  private readonly goHome = goHome();
  private readonly flow = inject(PackageFlowService);
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly knownCode = knownCode;
  /** The purchase. There always is one: without it the route does not open. */
  protected readonly item = this.flow.bought!.item;
  protected readonly order = this.flow.bought!.order;
  protected readonly isOnBill = !isPrepaidProduct(this.item.product);

  ngOnInit(): void {
    void this.tell('pageview', 'view', 'Paquetes Confirmacion');
    this.analytics.log('view_paso4_paquetes', this.named(), { codigo: this.order.orderNumber });
    const event = ENGAGEMENT_EVENTS[this.product?.productID ?? 0];
    if (event) this.swrveService.event(event);
  }

  protected async onRedirect(isForAnother: boolean): Promise<void> {
    if (isForAnother) {
      await this.tell('Compra de Paquetes', 'click', 'Comprar otro paquete');
      this.analytics.log('paquetes_p4_click_comprar_otro', this.named());
      // back leads to the catalogue below
      if (!(await this.onePageBack())) await this.nav.navigateRoot(firstPage(this.product));
    } else {
      await this.tell('Compra de Paquetes', 'click', 'Volver a mi línea');
      await this.goHome();
    }
  }

  protected openContract(): void {
    this.analytics.log('click_descarga_tyc_paquetes');
    this.links.open(links.termsSite + TERMS);
  }

  private tell(category: string, action: string, label: string): Promise<void> {
    const { name, amount } = this.item;
    const dimension15 = this.order.orderNumber;
    return this.analytics.tell([category, action, label], { name, amount }, { dimension15 });
  }

  private named() {
    return { name: this.item.name };
  }
}
