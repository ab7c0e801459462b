import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { planSettings } from '../../../environments/plans';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerModel } from '../../core/customer/customer.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { HomeOffer } from '../home/home-offer';
import { getMigrationDimensions } from '../home/migration-dimensions';
import { flowOfOffer } from '../home/offer-texts';
import { MobileOffer } from '../mobile/mobile-offer';
import { MobilePlanEventsService, setNamePlanNuevo } from './mobile-plan-events.service';

/**
 * Warns of the disadvantages of a smaller plan, and offers an adviser who may have a better offer. The cross continues
 * with the smaller plan.
 */
@Component({
  selector: 'app-adviser-sheet',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Continuar con el cambio" (click)="continue()">
        <img class="mz-icon" src="assets/auth-tobe/close.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/icon/svg/shop/no_te_vayas.png" alt="" />
        <h2 class="mz-display">¿Estás seguro que quieres cambiar de plan?</h2>
        <p class="mz-lead">
          Recuerda que al migrar a un plan menor
          <b>{{
            fromHogar()
              ? 'perderás los beneficios asociados a tu plan actual.'
              : 'perderás tus descuentos y parte de tus gigas.'
          }}</b>
        </p>
      </div>
      <div class="mz-notice">
        <span>
          <small>Tenemos</small>
          <b>Ofertas especiales para tí</b>
          Un asesor especializado te atenderá
        </span>
        <ion-button size="small" (click)="toWhatsapp()">Saber más</ion-button>
      </div>
    </div>
  `,
  styles: `
    .mz-notice {
      align-items: center;
    }

    .mz-notice span {
      flex: 1;
    }

    .mz-notice b,
    .mz-notice small {
      display: block;
    }

    .mz-notice b {
      font: var(--mz-strong);
    }
  `,
})
export class AdviserSheetComponent implements OnInit {
  /** True for the plan of a home, false for that of a mobile line. */
  readonly fromHogar = input(false);
  readonly selectedProduct = input<SelectedProduct | null>(null);
  readonly selectedCustomer = input<CustomerModel | null>(null);
  /** Smaller plan; missing on pages that ask before one is chosen. */
  readonly selectedOffer = input<MobileOffer | HomeOffer | null>(null);
  /** List that the plan came from, for monitoring. */
  readonly typeOffer = input('');

  private readonly modals = inject(ModalController);
  private readonly storage = inject(StorageService);
  private readonly linkOpener = inject(LinkOpenerService);
  private readonly events = inject(MobilePlanEventsService);
  private readonly analytics = inject(AnalyticsService);

  ngOnInit(): void {
    if (this.fromHogar()) return this.reportHome('view_popup_migra_hogar_downsell_COM');
    this.reportMobile('view');
    void this.analytics.report({ view: `PopUp whatsapp ${this.typeOffer()}` });
  }

  protected continue(): void {
    this.click('close', 'migra_hogar_COM_popup_cerrar', 'Continuar');
    void this.modals.dismiss(true);
  }

  protected async toWhatsapp(): Promise<void> {
    this.click('saber mas', 'migra_hogar_COM_popup_saber_mas', 'Saber mas');
    await this.modals.dismiss();
    this.linkOpener.open(planSettings.adviserLinks[this.fromHogar() ? 'home' : 'mobile']);
  }

  private click(name: string, ofHome: string, caption: string): void {
    if (this.fromHogar()) this.reportHome(ofHome);
    else this.reportMobile('click', { element_type: 'boton', element_cta: caption });
    void this.analytics.report({
      click: [`PopUp whatsapp ${name} ${this.typeOffer()}`, 'BUTTON'],
    });
  }

  private reportHome(event: string): void {
    const offer = this.selectedOffer() as HomeOffer | null;
    const product = this.selectedProduct();
    const flow = offer ? flowOfOffer(offer, this.storage) : { tecnologia_origen: true };
    const change = offer && product ? getMigrationDimensions(product, offer, false, true) : {};
    void this.analytics.report({ firebaseFlow: [event, flow, change] });
  }

  private reportMobile(end: 'view' | 'click', extras = {}): void {
    const offer = this.selectedOffer() as MobileOffer | null;
    this.events.setFirebaseDimensions(
      this.selectedCustomer(),
      this.selectedProduct(),
      `capl_derivacion_${end}`,
      {
        flow: 'capl movil | elegible-3',
        step: '1.2.1.1',
        bono: offer?.bono ? 'si' : 'no',
        plan_nuevo: offer ? setNamePlanNuevo(offer) : '',
        tipo_migracion: offer?.typePlan,
        mensaje: 'Tenemos ofertas especiales para ti',
        ...extras,
      },
    );
  }
}
