import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';

/** Leads to the assistant, on the page of a bundle's part. */
@Component({
  selector: 'app-promotional-features',
  template: `
    <section class="mz-card">
      <div class="mz-row">
        <img src="assets/icon/Oriba.svg" width="32" height="32" alt="" />
        <span>
          <b>Te atendemos 24x7</b>
          <small>Contáctanos en cualquier momento y te ayudaremos tus consultas.</small>
        </span>
      </div>
      <button class="mz-link" (click)="askAssistant()">
        Necesito ayuda
        <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
      </button>
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--mz-target);
      border-top: 1px solid var(--mz-line);
    }

    section {
      padding-block: 0;
    }
  `,
})
export class PromotionalFeaturesComponent {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly product = inject(ProductService).selectedJxProduct.current!;

  protected askAssistant(): void {
    const isTrio = this.product.productID === ProductTypes.TRIO_JX;
    void this.analytics.report({
      product: this.product,
      gtm: [isTrio ? 'Home Hogar JX' : 'Home Hogar', 'click', 'Ir a whatsapp'],
      firebaseBasic: 'home_click_necetiso_ayuda',
    });
    this.chatbotService.setMessageData(WhatsappMessageTexts.ACCESS_TO_PROMOTION_HOME);
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }
}
