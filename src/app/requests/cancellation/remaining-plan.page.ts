import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Unsubscribable } from 'rxjs';
import { whileInView } from '../../core/in-view';
import { isBundleProduct, isQostInternetProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { remainingHome } from '../../plans/parts/partial-offer';
import { RemainingPlanComponent } from '../../plans/parts/remaining-plan.component';
import { RemainingPlanService } from '../../plans/parts/remaining-plan.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { errorOf, formOf, MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestRecordsService, Scope } from '../request-records.service';
import { scopeDimension, tipoBaja } from '../scope-labels';

const TYPES = '/extranet/assistance-request-main/assistance-request-select-type-cancellation';

/** Shows the plan that remains after a cancellation: for the home, or for the bundle's lines. */
@Component({
  selector: 'app-remaining-plan-page',
  imports: [
    CellphonePipe,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    RemainingPlanComponent,
  ],
  template: `
    <app-header
      title="Baja de mi servicio"
      [backTo]="part() === 'home' ? types : undefined"
      [below]="menu"
      quiet
      reported
    />
    <ion-content>
      <main class="mz-page" tabindex="0">
        <h1 class="mz-display">{{ title() }}</h1>
        @if (part() === 'mobile') {
          @if (lines.length > 1) {
            <p class="mz-lead">
              Las {{ lines.length === 2 ? 'dos ' : '' }}líneas móviles de tu Zelkoran Total pasarán
              al plan:
            </p>
          }
          <ul class="mz-card mz-list">
            @for (line of lines; track line.identifier) {
              <li class="mz-row">
                <img class="mz-icon" src="assets/icon/svg/ico cel.svg" alt="" />
                <b>{{ line.identifier | cellphone }}</b>
              </li>
            }
          </ul>
        }
        <app-remaining-plan [type]="planType()" [reply]="isAsked ? reply() : undefined" />
        @if (note()) {
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/icon/svg/traza/icon_alert_warning.svg" alt="" />
            <span>{{ note() }}</span>
          </p>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="isAsked && !reply()" (click)="goOn()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class RemainingPlanPage {
  /** Part of the service that the plan is for, from the route's data. */
  readonly part = input.required<'home' | 'mobile'>();
  /** Route parameter: how much of the service is cancelled. */
  readonly cancellationType = input('');

  private readonly router = inject(Router);
  private readonly remainingPlan = inject(RemainingPlanService);
  private readonly records = inject(RequestRecordsService);
  private readonly offers = inject(ChosenOffersService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly menu = MENU;
  protected readonly types = TYPES;
  private readonly scope = computed<Scope>(() =>
    this.cancellationType() === 'partial' ? 'partial' : 'all',
  );
  private readonly isBundle = isBundleProduct(this.product);
  /**
   * True when the catalogue is asked for the plan. Only the newer back office names a plan; for other products the card
   * shows a fixed one.
   */
  protected readonly isAsked = !!this.product && isQostInternetProduct(this.product);
  protected readonly reply = signal<PartialDetailReply | null>(null);
  protected readonly lines = this.product?.phonesList ?? [];
  protected readonly planType = computed(() => {
    if (this.part() === 'mobile') return 'plan-mobile';
    return this.product ? remainingHome(this.product) : 'plan-hogar';
  });
  protected readonly title = computed(() => {
    if (this.part() === 'home') return 'Tu nuevo plan hogar';
    return this.lines.length > 1
      ? 'Tus líneas móviles'
      : 'Tu línea móvil migrará al siguiente plan';
  });
  protected readonly note = computed(() => {
    if (this.part() === 'home')
      return this.isBundle
        ? 'Tu próximo recibo incluirá la facturación de tu Zelkoran Total y la de tu nuevo plan'
        : '';
    return this.lines.length > 1
      ? 'Estas líneas se convertirán en postpagos independientes y tendrán sus propios recibos'
      : 'Esta línea se convertirá en un postpago independiente y tendrá su propio recibo';
  });

  constructor() {
    let isNew = true;
    whileInView(() => {
      if (isNew) this.reportView();
      isNew = false;
      return this.isAsked && !this.reply() ? this.ask() : undefined;
    });
  }

  protected goOn(): void {
    this.reportEnd();
    this.records.remaining.store({
      ...this.records.remaining.current,
      [this.part()]: this.reply(),
    });
    const isNext = this.part() === 'home' && this.isBundle && this.lines.length > 0;
    void this.router.navigate([
      ...(isNext
        ? ['/extranet/assistance-request-detail-plan-mobile-change', 'partial']
        : formOf('cancellation', this.scope())),
    ]);
  }

  private ask(): Unsubscribable {
    return this.remainingPlan
      .load(this.part(), errorOf('cancellation', this.scope()))
      .subscribe((reply) => this.reply.set(reply));
  }

  private reportView(): void {
    const isPartial = this.scope() === 'partial';
    const tipo_baja = tipoBaja(this.scope());
    const push = (label: string) =>
      this.analytics.pushWithOrigin('pageview', 'view', label, scopeDimension(this.scope()));
    if (this.part() === 'mobile') {
      push(isPartial ? 'P3-Tu nuevo plan movil' : 'P2-Tu nuevo plan móvil');
      this.analytics.log('view_bajas_nuevo_plan_movil_jx', { tipo_baja });
    } else if (this.isBundle) {
      push('P2-Tu nuevo plan hogar JX');
      if (isPartial) this.analytics.log('view_bajas_nuevo_plan_hogar_jx', { tipo_baja });
    } else {
      push('Baja - Tu nuevo plan hogar');
      this.analytics.log('view_paso2_bajas_nuevo_plan', { tipo_baja });
    }
  }

  private reportEnd(): void {
    const isPartial = this.scope() === 'partial';
    const tipo_baja = tipoBaja(this.scope());
    const isMobile = this.part() === 'mobile';
    const event = isMobile
      ? 'bajas_parcial_jx_click_continuar_p3'
      : this.isBundle
        ? 'bajas_parcial_jx_click_continuar_p2'
        : 'bajas_click_continuar_p2';
    if (isPartial || isMobile) this.analytics.log(event, { tipo_baja });
    const step = isMobile
      ? isPartial
        ? 'P3-Continuar'
        : 'Paso 2-Continuar'
      : 'Paso 2.1-Continuar';
    const category = this.isBundle ? 'Baja jx' : 'Baja hogar';
    const { productName, productPrice } = this.offers.currentOffer.current ?? {};
    this.analytics.pushWithOrigin(category, 'click', step, {
      ...scopeDimension(this.scope()),
      ...(!isMobile && { dimension5: [productName, productPrice].filter(Boolean).join(' ') }),
    });
  }
}
