import { inject, Injectable } from '@angular/core';
import { map, of } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { Once } from '../../core/once';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { AmazonCampaignService } from './amazon-campaign.service';
import { buildAmazonCancelRequest } from './amazon-cancel-request';
import { amazonEvents } from './amazon-events';
import { AmazonRequestsService } from './amazon-requests.service';

/** Ends a subscription in the app. No page uses it for now: customers are sent to an adviser. */
@Injectable({ providedIn: 'root' })
export class AmazonCancellationService {
  private readonly requests = inject(AmazonRequestsService);
  private readonly campaign = inject(AmazonCampaignService);
  private readonly modals = inject(ModalOpenerService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly sending = inject(SendingService);
  private readonly tell = amazonEvents({ isPlain: true });
  private readonly once = new Once<boolean>();

  async presentAlertConfirm(): Promise<void> {
    void this.tell('view', 'Popup cancelacion');
    await this.modals.ask({
      cssClass: 'alertTwoButtonH',
      message: '¿Estás seguro de cancelar tu suscripción a Amazon Prime Video?',
      buttons: [
        {
          text: 'ACEPTAR',
          handler: () => {
            void this.tell('click', 'popup-aceptar');
            this.cancelationAmazonPrime();
          },
        },
        {
          text: 'CANCELAR',
          role: 'cancel',
          handler: () => void this.tell('click', 'popup-cancelar'),
        },
      ],
    });
  }

  cancelationAmazonPrime(): void {
    const request = this.request();
    // any reply means that the subscription has ended
    const send = () =>
      request ? this.requests.serviceCancelAmazonPrime(request).pipe(map(() => true)) : of(false);
    this.sending
      .run(() => this.once.run(send, JSON.stringify(request)), {
        headerTitle: 'Amazon Prime Video',
        text: 'Estamos procesando la cancelación',
      })
      .subscribe({
        next: (isDone) =>
          this.campaign.replaceBy(isDone ? 'amazon-cancel-bye' : 'amazon-cancel-retry'),
        error: (error: unknown) => {
          if (!isHandled(error)) this.campaign.replaceBy('amazon-cancel-retry');
        },
      });
  }

  private request() {
    const { selectedProduct, amazonProduct } = this.productService;
    const product = selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    return product && customer
      ? buildAmazonCancelRequest(product, customer, amazonProduct.current)
      : null;
  }
}
