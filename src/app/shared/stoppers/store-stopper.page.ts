import { Component, computed, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { overduePayment } from '../../core/debts/overdue-payment';
import { goHome } from '../../core/go-home';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { RowComponent } from '../cards/row.component';
import { HeaderComponent } from '../header/header.component';
import { ResultComponent } from '../result/result.component';

interface StoreStopper {
  title: string;
  /** Set when the header closes the page and starts the app again. */
  isEnd?: true;
  picture: string;
  heading: string;
  line: string;
}

const STOPPERS: Readonly<Record<string, StoreStopper | undefined>> = {
  cancel_order: {
    title: 'Cancelación de pedido',
    picture: 'assets/icon/ico_stopper_cancel_orden.svg',
    heading: '¿Estás seguro que deseas cancelar tu pedido en proceso?',
    line: 'Para poder hacer un cambio de plan primero debes cancelar tu pedido a través de nuestra asistente virtual Oriba',
  },
  deuda_order: {
    title: 'Cambio de plan',
    picture: 'assets/icon/ico stopper suspension.svg',
    heading: 'Tienes una deuda pendiente',
    line: 'Para poder realizar un cambio de plan primero debes cancelar tu recibo pendiente',
  },
  no_offer_mobile: {
    title: 'Tienda',
    isEnd: true,
    picture: 'assets/icon/ico stopper suspension.svg',
    heading: '¡Pronto tendremos promociones para ti!',
    line: 'De contar con una oferta, nos estaremos comunicando contigo.',
  },
};

/** Why a change of plan cannot start: an order in flight, an overdue bill, or no offer. */
@Component({
  selector: 'app-store-stopper',
  imports: [HeaderComponent, IonButton, ResultComponent, RowComponent],
  templateUrl: './store-stopper.page.html',
  styles: `
    app-row {
      --mz-surface: var(--mz-canvas); /* on a white page */
      text-align: start;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class StoreStopperPageComponent implements OnInit {
  /** Route parameter. An unknown reason leads home. */
  readonly stopperReason = input.required<string>();

  private readonly payOverdue = overduePayment();
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly chatbotService = inject(ChatbotService);
  protected readonly goHome = goHome();
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly stopper = computed(() => rowOf(STOPPERS, this.stopperReason()));

  ngOnInit(): void {
    if (!this.stopper()) return void this.goHome();
    const isCancelling = this.stopperReason() === 'cancel_order';
    const label = isCancelling ? 'Cancelacion de pedido' : 'Tiene deuda pendiente';
    void this.analytics.report({
      gtm: ['pageview', 'view', label, this.planChange()],
      firebasePlain: isCancelling ? 'orden_vuelo_migra_hogar_pantalla_cancelar' : undefined,
    });
    const dimension5 = this.analytics.productType();
    void this.analytics.report({
      gtm: ['pageview', 'view', 'stopper caeq jx', { dimension5 }],
      firebaseBasic: 'view_stopper_caeq_jx',
    });
  }

  protected goToWhatsapp(): void {
    void this.analytics.report({
      gtm: ['Regulatorio', 'click', 'Cancelacion - ir a whatsapp', this.planChange()],
      firebasePlain: 'orden_vuelo_migra_hogar_click_necesitar_ayuda',
    });
    this.chatbotService.setMessageData(WhatsappMessageTexts.CONVERGENT_SEGMENT);
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }

  protected goToPay(): void {
    const label = 'Tiene deuda pendiente - ir a pagar';
    void this.analytics.report({ gtm: ['Regulatorio', 'click', label, this.planChange()] });
    void this.payOverdue();
  }

  private planChange(): GtmDimensions {
    return { dimension4: 'Migracion', dimension8: getOriginSystem(this.product) };
  }
}
