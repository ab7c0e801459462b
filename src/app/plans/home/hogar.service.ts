import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { planSettings } from '../../../environments/plans';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerTypeLabel } from '../../core/analytics/customer-type';
import { isHandled } from '../../core/api/handled-error';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { RouterService } from '../../core/navigation/router.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { PlanDictionary } from '../parts/plan-dictionary';
import { campaignErrorEvent } from './campaign-events';
import { CampaignFilter, isCampaignEligible } from './campaigns';
import { HomeOffer } from './home-offer';
import { flowOfOffer } from './offer-texts';

type Parameters = Readonly<Record<string, unknown>>;
type FibreStep = keyof typeof planSettings.fibreEvents;

/** Words in a link, and their campaigns. The last match in this list counts. */
const LINKS = [
  ['completa-tv', 'completaTV'],
  ['completa-baf', 'completaBAF'],
  ['aumenta-velocidad', 'internetSpeed'],
  ['migra-salto-0', 'fibra'],
] as const;

export const campaignOfLink = (link: string) => LINKS.findLast(([key]) => link.includes(key))?.[1];

/** Reports events and opens pages for the home plan change and its campaigns. */
@Injectable({ providedIn: 'root' })
export class HogarService {
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly customerService = inject(CustomerService);

  setFirebaseHogarDimensions(
    event: string,
    product: ContractedProduct,
    customer: CustomerModel | null,
    extras?: Parameters,
  ): void {
    const about = {
      documento: customer?.documentNumber ?? product.values?.relatedPartyNationalID,
      tipo_documento: customer?.documentType,
      numero_cliente: product.identifier,
      tipo_cliente: customerTypeLabel(product.productID),
      tipo_producto: this.analytics.productType(product).trim(),
      ...extras,
    };
    void this.analytics.report({ firebasePlain: [event, about] });
  }

  /** Reports an event of a home, with the technology that it has and the price that it pays now. */
  tell(event: string, product: SelectedProduct | null | undefined, extras?: Parameters): void {
    const customer = this.customerService.selectedCustomer.current;
    if (product)
      this.setFirebaseHogarDimensions(event, product, customer, {
        cf_origen: product.totalPriceWithTax,
        tecnologia_origen: product.internetTechnology,
        ...extras,
      });
  }

  /** Reports at which step a campaign has failed, with the message of the back end. */
  tellFailure(
    filter: CampaignFilter,
    step: 'confirmacion' | 'validacion',
    error: unknown,
    product: SelectedProduct,
    extras?: Parameters,
  ): void {
    const event = campaignErrorEvent(filter, step);
    if (!event || isHandled(error)) return;
    const body = error instanceof HttpErrorResponse ? (error.error as unknown) : null;
    const { exceptionText } = (body ?? {}) as { exceptionText?: string };
    this.tell(event, product, { error_descripcion: exceptionText?.slice(0, 100), ...extras });
  }

  /** Details of the offer for the events of its summary: first for Firebase, then for the tag manager. */
  getSummaryTag(offer: HomeOffer) {
    const isFibre = offer.offerMoreDetail?.internetTechnology === 'FTTH';
    return {
      firebasePayload: flowOfOffer(offer, this.storage),
      dimensionesView: {
        dimension5: PlanDictionary[offer.keyOfferMap ?? '']?.name ?? '',
        dimension6: isFibre ? 'Fibra' : 'No',
        dimension9: offer.productName,
      },
    };
  }

  /** Opens the offers of a campaign; for a suspended product a notice opens instead. */
  redirectToHogar(
    campaign: Exclude<CampaignFilter, 'upselling'>,
    origin: string,
    name = 'saltar y continuar',
  ): Promise<void> {
    return this.router.navigateValidatingSuspension(
      [`intranet/store/store-hogar/${campaign}`],
      'Home',
      { replaceUrl: true },
      { name, origin, type: 'BUTTON' },
    );
  }

  /** Page that a campaign's link opens; null when the product cannot have the campaign. */
  reedirectDeeplink(
    link: string,
    product: SelectedProduct,
  ): { url: string; filter: CampaignFilter } | null {
    const campaign = campaignOfLink(link);
    if (!campaign || !isCampaignEligible(this.storage, product, campaign)) return null;
    const filter = campaign === 'completaBAF' ? 'internet' : campaign;
    // a home that is not on fibre yet has its address checked first: fibre may not reach it
    const url =
      product.internetTechnology?.toUpperCase() === 'FTTH'
        ? `intranet/store/store-hogar/${filter}`
        : 'intranet/store/store-upselling-validate-address';
    return { url, filter };
  }

  /** Reports a step of the move to fibre, the only campaign with attribution events. */
  setAdjustTag(campaign: string, step: FibreStep, kind: 'view' | 'button'): void {
    const codes: Readonly<{ view: string; button?: string }> = planSettings.fibreEvents[step];
    const code = codes[kind];
    if (campaign === 'fibra' && code) void this.analytics.report({ adjust: code });
  }
}
