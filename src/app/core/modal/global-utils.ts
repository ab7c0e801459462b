import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../analytics/firebase-analytics.service';
import { GtmService } from '../analytics/gtm.service';
import { CustomerModel } from '../customer/customer.service';
import { CatalogueOffer } from '../offers/catalogue-offer';
import { getMigrationDimensions } from '../offers/migration-dimensions';
import { SelectedProduct } from '../products/product-records';
import { getOriginSystem } from '../products/product-types';
import { ModalOpenerService } from './modal-opener.service';

/** A change of the home plan to a smaller one, for analytics. */
export interface Downsell {
  customer: CustomerModel;
  product: SelectedProduct;
  offer: CatalogueOffer;
  firebasePayload?: Readonly<Record<string, unknown>>;
}

interface Question {
  /** The second button says no, except when it signs out. */
  second?: string;
  third?: string;
  isLogout?: boolean;
  /** The question is asked before such a change. */
  migraHogar?: Downsell;
}

/** Questions that the customer has to answer before the app goes on. */
@Injectable({ providedIn: 'root' })
export class GlobalUtils {
  private readonly modals = inject(ModalOpenerService);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  /** Resolves with the answer; closing the question is a no. */
  async confirmationAlert(
    message: string,
    { second = 'Cancelar', third = 'Aceptar', isLogout = false, migraHogar }: Question = {},
  ): Promise<boolean> {
    if (migraHogar) await this.reportDownsell(migraHogar);
    const suffix = isLogout ? '-logout' : '';
    const alert = await this.modals.ask({
      message,
      cssClass: ['confirmation-popup', ...(isLogout ? ['logout'] : [])],
      buttons: [
        {
          text: '',
          role: 'no',
          cssClass: 'alert-close-button',
          htmlAttributes: { 'aria-label': 'Cerrar' },
        },
        { text: second, role: isLogout ? 'yes' : 'no', cssClass: `alert-no-button${suffix}` },
        { text: third, role: isLogout ? 'no' : 'yes', cssClass: `alert-yes-button${suffix}` },
      ],
    });
    return (await alert.onDidDismiss()).role === 'yes';
  }

  private async reportDownsell(change: Downsell): Promise<void> {
    const { customer, product, offer, firebasePayload } = change;
    this.firebaseAnalytics.setFirebaseDynamicDimensions(
      'view_popup2_migra_hogar_downsell_COM',
      firebasePayload,
      getMigrationDimensions(product, offer, false, true),
    );
    await this.gtmService.pushGTM('pageview', 'view', 'popup2 downsell migra hogar', {
      dimension1: customer.documentNumber,
      dimension2: this.gtmService.getTypeCustomer(product),
      dimension3: product.identifier,
      dimension8: getOriginSystem(product),
      dimension9: offer.offerProductName,
      ...getMigrationDimensions(product, offer),
    });
  }
}
