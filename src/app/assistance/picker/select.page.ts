import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { onBackKey } from '../../core/back-key';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { FaultPages, stepTo } from '../addresses';
import { FaultCardService } from '../fault-card/fault-card.service';
import { ServiceKinds } from '../fault-codes';
import { FaultRecordService } from '../fault-record.service';
import { backOrHomeNetwork } from '../home-network-back';
import { TicketUseCase } from '../tickets/use-cases';
import { DailyLimitComponent } from './daily-limit.component';
import { DiagnosisEntry } from './diagnosis-entry';
import { FaultProductComponent } from './fault-product.component';
import { serviceOfLink, ServiceOption, servicesOf, validarUsuIPTV } from './services';

/** Label for the tag manager and Firebase's name, by service. */
const CHOSEN: Readonly<Record<string, readonly [string, string]>> = {
  broadband: ['Internet', 'asistencia_internet_click'],
  cableTv: ['TV', 'asistencia_TV_click'],
  landline: ['Fija', 'Averias_Home_Seleccionar_Servicio_Fija'],
  mobile: ['Movil', 'asistencia_movil_click'],
};

/** Asks which service fails, and leads to its diagnosis, or back to one that is still open. */
@Component({
  selector: 'app-assistance-select',
  imports: [
    CellphonePipe,
    DailyLimitComponent,
    FaultProductComponent,
    HeaderComponent,
    IonContent,
    SpinnerComponent,
  ],
  templateUrl: './select.page.html',
  providers: [DiagnosisEntry],
  host: { class: 'ion-page' },
})
export class SelectPage {
  /** Service that a link has chosen. */
  readonly involvement = input<string>();

  protected readonly entry = inject(DiagnosisEntry);
  private readonly card = inject(FaultCardService);
  private readonly record = inject(FaultRecordService);
  private readonly phone = inject(Phone);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly nav = inject(NavController);
  private readonly stepTo = stepTo();
  private readonly left = pageLeft();
  private isLinkDone = false;
  /** Dimensions of the page's events; undefined until the customer chooses the mobile network. */
  private dimensions?: GtmDimensions;

  protected readonly back = backOrHomeNetwork(FaultPages.hub);
  private readonly product = toSignal(this.productService.selectedProduct.current$);
  protected readonly services = computed(() => {
    const product = this.product();
    return product ? servicesOf(product) : [];
  });

  constructor() {
    onBackKey(() => void this.stepTo(this.back(), true));
    whileInView(() => {
      this.entry.isBusy.set(false);
      this.record.write('isAndroid', String(!this.phone.isIos));
      const wanted = this.isLinkDone ? undefined : serviceOfLink(this.involvement());
      this.isLinkDone = true;
      const found = this.services().filter(({ value }) => value === wanted);
      // the selected product may lack the service of the link, or have several lines to choose from
      if (found.length === 1) this.choose(found[0]);
      else this.open();
    });
  }

  protected choose({ value: service, line }: ServiceOption): void {
    const product = this.productService.selectedProduct.current;
    if (this.entry.isBusy() || !product) return;
    this.entry.isBusy.set(true);
    this.record.write('involvement', service);
    const [label, event] = CHOSEN[service];
    if (service === ServiceKinds.mobile) this.dimensions = { dimension5: product.productName };
    void this.analytics.report({
      swrve: ['asistencia_clicked', { 'category clicked': service }],
      gtm: ['Asistencia', 'click', label, this.dimensions],
      firebase: event,
    });

    if (service === ServiceKinds.broadband) return void this.stepTo(FaultPages.internetMenu);
    if (service === ServiceKinds.landline) return void this.openOthers();
    const isTv = service === ServiceKinds.cableTv;
    const isIptv = isTv && validarUsuIPTV(product);
    if (isTv) {
      this.record.write('technology', product.internetTechnology);
      this.record.write('keyIsValidIPTV', String(isIptv));
    }
    const customer = this.customerService.selectedCustomer.current;
    this.entry.enter(
      {
        product,
        customer,
        useCase: service,
        involvement: service,
        publicId: line && (line.subProducts?.[0]?.publicId ?? line.identifier),
      },
      isTv ? FaultPages.tvStart : FaultPages.mobileStart,
      { useCase: isIptv ? TicketUseCase.CABLEIPTV : service, opens: () => this.tellCard() },
    );
  }

  /** Opens the page for landlines above this one, so that the customer comes back to the picker. */
  private async openOthers(): Promise<void> {
    await this.nav.navigateForward(FaultPages.others);
    this.entry.isBusy.set(false);
  }

  /** Tells the customer, before the first tap, that a diagnosis needs a network. */
  private open(): void {
    const isMobile = isMobileProduct(this.productService.selectedProduct.current);
    void this.analytics.report({
      gtm: ['pageview', 'view', 'Asistencia - Seleccionar servicio'],
      firebase: 'asistencia_seleccionar_servicio_view',
      swrve: isMobile ? undefined : 'pantalla1_problemaservicios',
    });
    this.tellCard();
    void this.card.openNetworkNotice(this.left);
  }

  /** Reports a card of this page. In the reports, every card has the name of the first one. */
  private tellCard(): void {
    void this.analytics.report({ gtm: ['Asistencia Movil', 'view', 'popup red', this.dimensions] });
  }
}
