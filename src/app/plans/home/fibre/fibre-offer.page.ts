import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { forkJoin, map, of, Unsubscribable } from 'rxjs';
import { planSettings } from '../../../../environments/plans';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { catchUnhandled } from '../../../core/api/catch-unhandled';
import { isHandled } from '../../../core/api/handled-error';
import { recordReply } from '../../../core/api/record-reply';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { ContentService } from '../../../core/content.service';
import { CustomerService } from '../../../core/customer/customer.service';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { ModalOpenerService } from '../../../core/modal/modal-opener.service';
import { ProductService } from '../../../core/products/product.service';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { findInventoryProduct } from '../../../orders/event/inventory-product';
import { ExternalService } from '../../../orders/external.service';
import { PreSaleRecordService } from '../../../orders/pre-sale/pre-sale-record.service';
import { InventoryProduct } from '../../../orders/sale-replies';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ServiceAddressService } from '../../address/service-address.service';
import { StopperService } from '../../stoppers/stopper.service';
import { getRequestMigraFibra } from '../fibre-offering';
import { HogarService } from '../hogar.service';
import { inMbps } from '../offer-texts';

interface FibreInfo {
  /** Title in markup. */
  title?: string;
  price?: string;
  info?: { img: string; text: string }[];
}

/** Offers the same plan on fibre, at the same price. The app makes the offer itself: no catalogue has it. */
@Component({
  selector: 'app-migra-fibra',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Migra a fibra" [backTo]="null" (back)="openPopUpBono()" />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (shown(); as shown) {
          @if (shown.info.title; as title) {
            <h1 class="mz-display" [innerHTML]="title"></h1>
          }
          @if (shown.info.price) {
            <p class="mz-card cost">
              A Costo <b class="mz-display">S/{{ shown.info.price }}</b>
            </p>
          }
          <section class="mz-card">
            <p>
              Tu plan de siempre {{ speed && 'de' }}
              <b>{{ speed }} ahora en Fibra Óptica</b>
            </p>
            <ul>
              @for (advantage of shown.info.info; track $index) {
                <li>
                  <img class="mz-icon" [src]="advantage.img" alt="" />
                  {{ advantage.text }}
                </li>
              }
            </ul>
          </section>
          <p class="mz-notice">
            <img class="mz-icon" src="assets/icon/svg/shop/offer-need-installation.svg" alt="" />
            <span>Instalación y equipamiento <b>SIN COSTO</b></span>
          </p>
        }
      </main>
    </ion-content>
    @if (shown()) {
      <ion-footer>
        <div class="mz-actions">
          <ion-button (click)="goToResume(true)">¡Lo quiero!</ion-button>
        </div>
      </ion-footer>
    }
  `,
  styles: `
    .cost {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--mz-3);
    }

    ul {
      display: grid;
      gap: var(--mz-3);
      margin-top: var(--mz-4);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
    }
  `,
  host: { class: 'ion-page' },
})
export class FibreOfferPage {
  private readonly nav = inject(NavController);
  private readonly goHome = goHome();
  private readonly content = inject(ContentService);
  private readonly externalService = inject(ExternalService);
  private readonly record = inject(PreSaleRecordService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly address = inject(ServiceAddressService);
  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly analytics = inject(AnalyticsService);
  private readonly modals = inject(ModalOpenerService);
  private readonly cover = coverBelowHeader();
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly speed = inMbps(this.product?.internetSpeed);
  private readonly productName = `${this.analytics.productType()}FTTH`;

  protected readonly shown = signal<{ info: FibreInfo; offer: SelectedOffer } | null>(null);

  constructor() {
    whileInView(() => (this.shown() && this.record.current ? undefined : this.load()));
    onBackKey(() => void this.openPopUpBono());
  }

  protected goToResume(fromButton: boolean): void {
    const shown = this.shown();
    if (!shown) return;
    if (fromButton) {
      this.log('p1_migra_fo_lo_quiero');
      void this.analytics.report({ adjust: planSettings.fibreEvents.offer.button });
    }
    this.chosenOffers.setSelectedOfferUpselling(shown.offer);
    void this.nav.navigateForward(`/${MainRoutes.store}/migra-fibra/resume/fibra`);
  }

  /** Offers the bonus before the customer leaves. */
  protected async openPopUpBono(): Promise<void> {
    if (!this.shown()) return void this.goHome();
    this.log('p1_migra_fo_back');
    const { BonoHogarComponent } = await import('../bono-hogar.component');
    const modal = await this.modals.open(
      'Un bono por pasar tu hogar a fibra',
      BonoHogarComponent,
      {},
    );
    if ((await modal.onDidDismiss<boolean>()).data === true) this.goToResume(false);
  }

  private load(): Unsubscribable | undefined {
    const { product, customer } = this;
    // no sale id: the page was opened by its URL, or again after its order
    if (!product || !customer || !this.record.current?.salesID) {
      void this.stopperService.openHomeStopper('error', 'fibra');
      return undefined;
    }
    const flow = this.address.flowName;
    const offer$ = this.externalService
      .getProductInventory(customer)
      .pipe(
        map((inventory) =>
          this.offerOf(JSON.parse(inventory?.piJsonResp ?? '') as InventoryProduct[]),
        ),
      );
    const info$ = this.content.getStorage<FibreInfo | null>(0, 'SALTO_CERO_INFO').pipe(
      recordReply(),
      catchUnhandled(() => of(null)), // missing texts must not hide the offer
      map((info) => info ?? {}),
    );
    return this.cover(forkJoin({ info: info$, offer: offer$ }), { text: 'Cargando...' }).subscribe({
      next: (shown) => {
        this.shown.set(shown);
        this.log('p1_oferta_migra_fo', { flow });
      },
      error: (error: unknown) => {
        if (isHandled(error)) return;
        this.log('migra_fo_error_oferta', { flow, error_descripcion: 'PI service' });
        void this.stopperService.openHomeStopper('error', 'fibra');
      },
    });
  }

  private offerOf(responsePI: InventoryProduct[]): SelectedOffer {
    const selected = this.product!;
    const product = findInventoryProduct(responsePI, selected.values?.id);
    const broadband = product?.productRelationship?.find(
      (relation) => relation.product.productType === 'broadband',
    )?.product;
    if (!product || !broadband) throw new Error('The home has no internet to move.');
    this.record.add({ responsePI });
    const { values } =
      selected.subProducts?.find(({ productType }) => productType === 'broadband') ?? {};
    const moreDetails = { needsScheduling: true, internetTechnology: 'FTTH' };
    return {
      product,
      offeringId: broadband.id,
      productOfferMotor: getRequestMigraFibra(
        selected,
        values?.['internetPlanActualDownloadSpeed'],
        values?.['internetPlanActualUploadSpeed'],
        broadband.id,
      ),
      hasBono: true,
      gradeType: 'UP',
      offerType: 'UP',
      moreDetails,
      offerMoreDetail: moreDetails,
      productName: this.productName,
      productPriceWithTax: selected.totalPriceWithTax,
      components: (selected.subProducts ?? []).map(({ productType }) => productType),
      isSaltoCero: true,
    };
  }

  private log(event: string, extras?: Readonly<Record<string, unknown>>): void {
    this.hogarService.tell(event, this.product, {
      bono: 'Si',
      producto: this.productName,
      ...extras,
    });
  }
}
