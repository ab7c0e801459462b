import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { Unsubscribable } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../../shared/header/header.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import {
  ACCESS_NOTE,
  AmazonPromo,
  campaignName,
  isEligible,
  PARTNER_WINDOW,
} from './amazon-campaign';
import { AmazonCampaignService, CampaignOutcome } from './amazon-campaign.service';
import { amazonEvents } from './amazon-events';
import { AmazonPromoComponent } from './amazon-promo.component';

/** Offers the partner's video for some months, or says why the customer cannot have it. */
@Component({
  selector: 'app-home-amazon',
  imports: [
    AmazonPromoComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    TermsBoxComponent,
  ],
  templateUrl: './home-amazon.page.html',
  styles: `
    small {
      font: var(--mz-body);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'ion-page' },
})
export class HomeAmazonPage {
  private readonly nav = inject(NavController);
  private readonly links = inject(LinkOpenerService);
  private readonly campaign = inject(AmazonCampaignService);
  private readonly session = inject(AuthLoginNative2BeService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;
  private readonly sending = inject(SendingService);
  private readonly tell = amazonEvents();
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();

  protected readonly offer = signal<AmazonPromo | null>(null);
  protected readonly name = signal('');
  /** True when the terms are accepted. That happens on their own page, and subscribes the line. */
  protected readonly isAccepted = signal(false);
  protected readonly notes = computed(() => [
    `Al término de la promoción mantendrás la suscripción pagando ${this.offer()?.amount ?? ''} al mes en tu recibo Zelkoran.`,
    'Podrás desafiliarte directamente en el APP antes de la renovación de la suscripción.',
    ACCESS_NOTE,
  ]);
  /** Number of failures when the offer was loaded. */
  private failures = 0;

  constructor() {
    whileInView(() => {
      this.isAccepted.set(this.campaign.isAccepted);
      // the offer stays when the customer comes back from the terms or the questions
      return this.offer() && this.failures === this.campaign.failures ? undefined : this.enter();
    });
  }

  protected goAmazonTyC(): void {
    void this.tell('click', 'T&C');
    void this.nav.navigateForward('/intranet/summary/amazon-terms');
  }

  protected goAmazonTyCBono(): void {
    void this.tell('click', '¿Tienes dudas sobre Amazon prime video?');
    void this.nav.navigateForward(`/${MainRoutes.assistance}/assistance-question`);
  }

  protected confirmAmazon(): void {
    void this.tell('click', 'Ir a amazon prime');
    this.sending
      .run(() => this.campaign.confirm())
      .subscribe({
        next: (end) => {
          if (typeof end !== 'string') return this.follow(end);
          this.links.openInside(end, PARTNER_WINDOW);
          void this.goHome();
        },
        error: (error: unknown) => this.campaign.fail(error),
      });
  }

  private enter(): Unsubscribable | undefined {
    const product = this.selectedProduct.current;
    const customer = this.selectedCustomer.current;
    this.offer.set(null);
    void this.tell('view', 'Suscripción');
    if (!product || !customer) return void this.campaign.fail();
    if (!isEligible(product, customer, !!this.session.isLoginOTP.value))
      return void this.campaign.replaceBy('view-amazon-no');
    this.failures = this.campaign.failures;
    this.name.set(campaignName(product));
    return this.cover(this.campaign.status()).subscribe({
      next: (outcome) => this.follow(outcome),
      error: (error: unknown) => this.campaign.fail(error),
    });
  }

  private follow({ status, data }: CampaignOutcome): void {
    const { duration, amount, imageUrl } = data;
    if (status === 'APPLY_TO_THE_CAMPAIGN' && amount) this.offer.set(data);
    else if (status === 'PENDING_INVOICES') this.campaign.replaceBy('view-amazon-payments');
    else if (status === 'NOT_APPLY_TO_THE_CAMPAIGN') this.campaign.replaceBy('view-amazon-no');
    else if (status === 'ALREADY_AMAZON_ACTIVATED')
      this.campaign.replaceBy('view-amazon-suscriber', { duration, amount, imageUrl });
    else this.campaign.fail();
  }
}
