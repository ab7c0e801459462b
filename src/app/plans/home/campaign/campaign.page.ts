import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { Unsubscribable } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { CustomerService } from '../../../core/customer/customer.service';
import { focusSteps } from '../../../core/focus-steps';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { isMobileProduct, ProductTypes } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { PreSaleRecordService } from '../../../orders/pre-sale/pre-sale-record.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../../shared/result/result.component';
import { ServiceAddressService } from '../../address/service-address.service';
import { getShortName } from '../../parts/plan-descriptions';
import { StopperService } from '../../stoppers/stopper.service';
import { getFirebaseCampaignDimensions } from '../campaign-dimensions';
import { campaignErrorEvent, CampaignEventNames, TvChannelEvents } from '../campaign-events';
import { campaignFilter } from '../campaigns';
import { HogarService } from '../hogar.service';
import { currentPlan } from '../list/current-plan';
import { giftOf, planPrice } from '../offer-texts';
import { pageAfterChoice } from '../page-after-choice';
import { CampaignResult, CampaignService } from './campaign.service';
import { ChannelsComponent } from './channels.component';

const SHOP = 'assets/icon/svg/shop/';

/** Shows one offer that was made for this home: television, internet, or more speed. */
@Component({
  selector: 'app-store-hogar',
  imports: [
    ChannelsComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ResultComponent,
    SolesPipe,
  ],
  templateUrl: './campaign.page.html',
  styleUrl: './campaign.page.scss',
  host: { class: 'ion-page' },
})
export class CampaignPage {
  /** Campaign, from the path or the query. */
  readonly filter = input<string>();

  private readonly nav = inject(NavController);
  private readonly home = goHome();
  private readonly campaigns = inject(CampaignService);
  private readonly record = inject(PreSaleRecordService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly address = inject(ServiceAddressService);
  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly cover = coverBelowHeader();

  private readonly content = viewChild(IonContent);
  protected readonly shop = SHOP;
  protected readonly campaign = computed(() => campaignFilter(this.filter()));
  protected readonly isTv = computed(() => this.campaign() === 'completaTV');
  protected readonly isSpeed = computed(() => this.campaign() === 'internetSpeed');
  protected readonly product = signal(this.productService.selectedProduct.current);
  protected readonly result = signal<CampaignResult | null>(null);
  protected readonly offer = computed(() => this.result()?.offer ?? null);
  /** False when there is nothing to ask for: the address names no campaign, or the product is a mobile line. */
  private readonly canHave = computed(
    () => this.campaign() !== 'upselling' && !isMobileProduct(this.product()),
  );
  /** True once it is known that there is no offer. */
  protected readonly hasNone = computed(
    () => !this.canHave() || (!!this.result() && !this.offer()),
  );

  protected readonly planName = computed(() => getShortName(this.product()?.productID));
  private readonly current = computed(() => {
    const product = this.product();
    return product && currentPlan(product);
  });
  protected readonly currentSpeed = computed(() => this.current()?.broadBand.downLoadSpeed);
  protected readonly isFibre = computed(
    () => this.offer()?.moreDetails?.internetTechnology === 'FTTH',
  );
  /** True for homes whose television comes with a partner's channels. */
  protected readonly hasPartner = computed(
    () =>
      this.isTv() &&
      !!this.product()
        ?.widgets?.find(({ name }) => name === 'CompletaTVCampaign')
        ?.elements?.find(({ elementName }) => elementName?.toUpperCase() === 'DISNEY')
        ?.elementState,
  );
  /** True while the channels show in place of the offer. */
  protected readonly isListing = signal(false);
  protected readonly planPrice = planPrice;
  protected readonly gift = computed(() => {
    const offer = this.offer();
    return offer && (this.isTv() || offer.bonos?.[0]?.bonoId) ? giftOf(offer) : null;
  });

  protected readonly features = computed(() => {
    const { moreDetails: details } = this.offer() ?? {};
    const hasPhone = this.current()?.landLine;
    const {
      internetTechnology,
      internetDownloadSpeed: down,
      internetUploadSpeed: up,
    } = details ?? {};
    const decoders = details?.decoEquipmentQuantity?.[0]?.value;
    const hasSpeeds = this.isTv()
      ? this.product()?.productID !== ProductTypes.FIJO && internetTechnology === 'HFC'
      : !this.isFibre();
    const isFibre =
      this.isFibre() && !(this.isTv() && this.product()?.productID === ProductTypes.FIJO);
    const row = (isShown: unknown, icon: string, text: string) => (isShown ? [{ icon, text }] : []);
    return [
      ...row(this.isTv() && decoders, 'feature-decohd.svg', `+ ${decoders} decos HD`),
      ...row(isFibre && down, 'internet-blue-shop.svg', `Velocidad simétrica ${down}Mbps`),
      ...row(isFibre, 'fibra-blue-shop.svg', 'Tecnología Fibra óptica'),
      ...row(hasSpeeds && down, 'internet-blue-shop.svg', `Velocidad de descarga ${down}Mbps`),
      ...row(hasSpeeds && up, 'internet-blue-shop.svg', `Velocidad de subida ${up}Mbps`),
      ...row(hasPhone, 'phone-blue-shop.svg', 'Llamadas ilimitadas'),
    ];
  });

  constructor() {
    focusSteps(this.isListing);
    onBackKey((next) => (this.isListing() ? this.moreChannel() : next()));
    whileInView(() => {
      if (this.record.isLast(this.result()?.results)) return undefined;
      return this.load();
    });
  }

  protected goToSummary(): void {
    const offer = this.offer();
    if (!offer) return;
    if (this.isListing()) this.logChannels('click_quiero');
    else this.report('click_quiero', offer);
    this.chosenOffers.setSelectedOfferUpselling(offer);
    const [page, queryParams] = pageAfterChoice(this.product(), this.campaign());
    void this.leaveTo(page.join('/'), queryParams);
  }

  protected moreChannel(): void {
    this.isListing.update((isListing) => !isListing);
    void this.content()?.scrollToTop();
    if (this.isListing()) this.logChannels('pageview');
  }

  protected logChannels(event: keyof typeof TvChannelEvents): void {
    const offer = this.offer();
    if (offer) this.log(TvChannelEvents[event], this.offerTag(offer));
  }

  protected goHome(): void {
    const offer = this.offer();
    if (offer) this.report('click_back', offer);
    void this.home();
  }

  private load(): Unsubscribable | undefined {
    const filter = this.campaign();
    this.product.set(this.productService.selectedProduct.current);
    this.result.set(null);
    this.isListing.set(false);
    if (!this.canHave() || !this.product()) return undefined;
    const cover = { text: 'Cargando...', flowName: `Campaña ${filter}` };
    return this.cover(this.campaigns.load(filter), cover).subscribe({
      next: (result) => this.show(result),
      error: (error: unknown) => {
        if (isHandled(error)) return;
        this.log(campaignErrorEvent(filter, 'oferta'), {
          flow: this.address.flowName,
          error_descripcion: 'servicios para oferta',
        });
        void this.stopperService.openHomeStopper('error', filter);
      },
    });
  }

  private show(result: CampaignResult): void {
    if (result.page) return void this.leaveTo(result.page);
    this.result.set(result);
    if (result.offer) this.report('pageview', result.offer);
    else this.log(CampaignEventNames[this.campaign()].offer?.no_offer);
  }

  /** Opens a page in place of this one, which on the way back would only open that page again. */
  private leaveTo(page: string, queryParams?: object): Promise<boolean> {
    return this.nav.navigateForward(`/${MainRoutes.store}/${page}`, {
      replaceUrl: true,
      queryParams,
    });
  }

  private report(key: 'pageview' | 'click_back' | 'click_quiero', offer: SelectedOffer): void {
    const events = CampaignEventNames[this.campaign()].offer;
    const product = this.product();
    if (!events || !product) return;
    this.log(events[key], {
      ...this.offerTag(offer),
      ...(events.hasComparison && getFirebaseCampaignDimensions(product, offer)),
    });
  }

  private offerTag(offer: SelectedOffer) {
    const { totalPriceWithTax, internetTechnology } = this.product() ?? {};
    return {
      cf_origen: totalPriceWithTax,
      tecnologia_origen: internetTechnology,
      bono: offer.hasBono ? 'si' : 'no',
      producto: offer.productName,
    };
  }

  private log(event: string | undefined, extras?: Readonly<Record<string, unknown>>): void {
    const product = this.product();
    const customer = this.customerService.selectedCustomer.current;
    if (event && product)
      this.hogarService.setFirebaseHogarDimensions(event, product, customer, extras);
  }
}
