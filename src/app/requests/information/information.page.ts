import { Component, computed, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { SwrveService } from '../../core/analytics/swrve.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { RequestChannelLinks } from '../../core/constants/links';
import { goHome } from '../../core/go-home';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { attentionCode } from './attention-code';
import { informationFor } from './contents';
import { PlanChangeWebService } from './plan-change-web.service';

/** Explains a request that the app does not carry out itself, and opens the assistant or the page for it. */
@Component({
  selector: 'app-assistance-request-link-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      [picture]="content()?.picture ?? ''"
      [heading]="content()?.heading ?? ''"
      [lines]="[content()?.text, content()?.more]"
      [attentionCode]="content()?.hasAttentionCode ? code : ''"
    >
      <app-header [title]="content()?.title ?? ''" />
      @if (content()?.extra; as extra) {
        <p class="mz-notice">
          <img class="mz-icon" src="assets/reingenieria/icon/alert-info.svg" alt="" />
          <span>
            {{ extra.text }}
            <button class="mz-link" (click)="goToWeb()">{{ extra.link }}</button>
          </span>
        </p>
      }
      <ng-container ngProjectAs="ion-button">
        @if (content()?.button; as label) {
          <ion-button (click)="goToWhatsapp()">{{ label }}</ion-button>
        }
        @if (content()?.hasAttentionCode) {
          <ion-button fill="outline" (click)="returnOptions()">CANCELAR</ion-button>
        }
        @if (hasAll()) {
          <ion-button (click)="goBack()">Volver a mi línea</ion-button>
        }
        @if (type() === 'service-oll-bloque-canales') {
          <ion-button fill="outline" (click)="goToRequestHistory()">
            Ir a bloque de canales
          </ion-button>
        }
      </ng-container>
    </app-result>
  `,
  styles: `
    .mz-notice {
      text-align: start;
    }

    .mz-link {
      display: block;
      min-height: var(--mz-target);
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RequestInformationPage implements OnInit {
  /** Route parameter: the request. */
  readonly type = input.required<string>();

  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly links = inject(LinkOpenerService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly swrveService = inject(SwrveService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly planChange = inject(PlanChangeWebService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$, {
    initialValue: null,
  });
  private readonly goHome = goHome();

  protected readonly code = attentionCode();
  protected readonly content = computed(() => informationFor(this.type(), this.product()));
  protected readonly hasAll = computed(() => this.type().startsWith('service-oll-'));

  ngOnInit(): void {
    const content = this.content();
    if (!content) return this.toMenu();
    const [category, label, event] = content.view;
    this.analytics.pushWithOrigin(category, 'view', label);
    if (event) this.analytics.log(event);
    if (this.type() === 'service-greenfield-bloque-canales')
      this.swrveService.event('pantalla1_bloquecanales');
  }

  protected goToWhatsapp(): void {
    const { message, tapCategory } = this.content()!;
    const key = message?.(this.product());
    if (tapCategory && !key)
      this.analytics.pushWithOrigin(tapCategory, 'click', 'continuar en whatsapp');
    if (key) {
      // before any navigation, because it notes the current page: the chat leads back there
      this.chatbotService.setMessageData(WhatsappMessageTexts[key]);
      // opens the advisers' chat, too: they change the plans of the newer back office
      if (key === 'CHANGE_PLAN_PLUS_SIMPLE') this.show(RequestChannelLinks.CHANGE_PLAN_PLUS_SIMPLE);
      void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
    } else if (this.type() === 'download-of-contracts')
      void this.router.navigateByUrl('/extranet/download-of-contracts', { replaceUrl: true });
    else if (this.type() === 'change-mobile-plan') this.planChange.open();
    else {
      if (this.type() === 'claim-making') this.show(RequestChannelLinks.ACCESS_TO_WEB_CLAIM_MAKING);
      this.toMenu();
    }
  }

  /** Follows the link inside the text. */
  protected goToWeb(): void {
    if (this.type() === 'change-mobile-plan') return this.planChange.compare();
    this.analytics.push('Realizar queja o reclamo', 'view', 'Ingresa aqui');
    this.show(RequestChannelLinks.ACCESS_TO_WEB_HISTORY_CLAIM);
    this.toMenu();
  }

  protected returnOptions(): void {
    void this.router.navigateByUrl(MENU);
  }

  protected goBack(): void {
    void this.goHome();
  }

  protected goToRequestHistory(): void {
    this.analytics.log('stopper_bloques_maximo_bloques_click_ir');
    this.analytics.pushWithOrigin('Bloques Hogar', 'click', 'Ir a bloques');
    void this.router.navigateByUrl('/intranet/store/store-sva2');
  }

  private show(page: string): void {
    this.links.openInside(page, { closeCaption: 'Regresar', barColor: '#019DF4' });
  }

  private toMenu(): void {
    void this.nav.navigateForward(MENU, { replaceUrl: true, animationDirection: 'back' });
  }
}
