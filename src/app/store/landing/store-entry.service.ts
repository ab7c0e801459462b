import { inject, Injectable } from '@angular/core';
import { PackageCatalogueService } from '../../billing/packages/package-catalogue.service';
import { PackageFlowService } from '../../billing/packages/package-flow.service';
import { DATA_PACKAGES } from '../../billing/packages/package-type';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { RouterService } from '../../core/navigation/router.service';
import { PageStateService } from '../../core/page-state.service';
import { SelectedProduct } from '../../core/products/product-records';
import {
  getOriginSystem,
  isBundleProduct,
  isMobileProduct,
  isPrepaidProduct,
  ProductTypes,
} from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { isCampaignEligible } from '../../plans/home/campaigns';
import { HogarService } from '../../plans/home/hogar.service';
import { notePlanEntry } from '../../plans/parts/plan-entry';
import { purchaseOf } from '../order/purchase';
import { CAMPAIGN_CARDS, StoreCard } from './store-cards';

const STORE = `/${MainRoutes.store}`;

/** First page of the flow behind a card. The notice for a suspended line names the flow by `destiny`. */
interface FlowStart {
  commands: readonly string[];
  destiny: string;
  /** Name in monitoring, when it differs from `destiny`. */
  name?: string;
  event: string;
  /** True when back leads from the flow to the home, not to the store. */
  replaceUrl?: boolean;
}

/** Opens the flow behind a card of the store. */
@Injectable({ providedIn: 'root' })
export class StoreEntryService {
  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly pageState = inject(PageStateService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly newDischarge = inject(NewDischargeService);
  private readonly packageFlow = inject(PackageFlowService);
  private readonly packageCatalogue = inject(PackageCatalogueService);
  private readonly hogarService = inject(HogarService);
  private readonly analytics = inject(AnalyticsService);

  async open({ identifier, label }: StoreCard): Promise<void> {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    this.storage.setNewServiceID();
    if (product.isNewDischarge && identifier !== 'ServiceStreamingComponent')
      return this.newDischarge.showModal();
    this.pageState.setPreviusPage(STORE); // an error page of the flow leads back to the store

    const campaign = CAMPAIGN_CARDS.find((card) => card.identifier === identifier);
    // a campaign that is over opens nothing, but the reports below still count the tap
    if (campaign && isCampaignEligible(this.storage, product, campaign.campaign))
      return this.openCampaign(campaign, product);
    if (identifier === 'CaeqComponent') {
      void this.analytics.report({ swrve: 'boton_CAEQ_tienda' });
      return this.follow({ commands: ['/extranet/dovrin/Tienda'], destiny: 'Caeq', event: '' });
    }
    const dimension8 = getOriginSystem(product);
    void this.analytics.report({ gtm: ['Tienda', 'click', label, { dimension8 }] });
    if (identifier === 'ServiceMultidestinoPlanComponent') return this.openCallPlans(product);
    const start = this.flowStart(identifier, product);
    if (!start) return;
    void this.analytics.report({ firebaseBasic: start.event });
    await this.follow(start);
    if (identifier !== 'ServiceStreamingComponent') return;
    const dimension5 = this.analytics.productType().trim();
    await this.analytics.report({
      gtm: ['Tienda', 'click', 'streaming zelkoran', { dimension5 }],
    });
  }

  private async openCampaign(
    { filter, event }: (typeof CAMPAIGN_CARDS)[number],
    product: SelectedProduct,
  ): Promise<void> {
    const customer = this.customerService.selectedCustomer.current;
    this.hogarService.setFirebaseHogarDimensions(event, product, customer);
    const isOnFibre = product.internetTechnology === 'FTTH';
    await this.router.navigateValidatingSuspension(
      isOnFibre
        ? [MainRoutes.store, 'store-hogar', filter]
        : [MainRoutes.store, 'store-upselling-validate-address'],
      'Tienda',
      {
        queryParams: { ...(!isOnFibre && { filter }), skipValidation: false },
        replaceUrl: true,
      },
    );
  }

  /** Opens the plans for calls, the only flow that a suspended line may enter. */
  private async openCallPlans({ productName }: SelectedProduct): Promise<void> {
    void this.analytics.report({
      firebaseBasic: 'planes_multidestino_tienda_click',
      gtm: ['Tienda', 'click', 'planes multidestino', { dimension5: productName }],
    });
    await this.router.navigate([MainRoutes.store, 'store-sva-hogar', 'sva-multidestino']);
  }

  private flowStart(identifier: string, product: SelectedProduct): FlowStart | undefined {
    const purchase = purchaseOf(identifier);
    if (purchase)
      return {
        commands:
          this.storage.getConfigComponentsData(purchase.chat) === true
            ? [purchase.chatPage]
            : [MainRoutes.store, 'store-submenu', identifier, 'home'],
        destiny: purchase.destiny,
        event: purchase.event,
        replaceUrl: true,
      };
    switch (identifier) {
      case 'ServiceMigraPlanComponent':
        return isMobileProduct(product) ? this.mobilePlan(product) : homePlan(product);
      case 'PayAmountPackageComponent':
        return {
          commands: this.packages(product),
          destiny: 'Comprar paquetes',
          event: 'click_comprar_de_paquetes_tienda',
        };
      case 'ServiceStreamingComponent':
        return {
          commands: [MainRoutes.store, 'store-streaming'],
          destiny: 'Streaming Zelkoran',
          name: 'streaming zelkoran',
          event: 'click_streaming_zelkoran_tienda',
          replaceUrl: true,
        };
      default:
        return undefined;
    }
  }

  private mobilePlan(product: SelectedProduct): FlowStart {
    notePlanEntry(this.storage, {
      ep_format: 'card',
      ep_label: 'Mejorar mi plan',
      ep_section: '',
      ep_type: 'genericos',
      ep_screen: 'Tienda',
    });
    const isPrepaid = isPrepaidProduct(product);
    if (!isPrepaid) void this.analytics.report({ click: ['capl click store', 'CARD'] });
    return {
      commands: [MainRoutes.store, isPrepaid ? 'store-plan-recomendado' : 'store-upselling-mobile'],
      destiny: 'Cambiar mi plan',
      name: 'Cambio de plan movil',
      event: 'click_cambiar_mi_plan_tienda',
    };
  }

  /** Address of the packages. Postpaid lines and bundles open the data packages at once. */
  private packages({ productID }: SelectedProduct): string[] {
    const page = 'intranet/summary/package';
    this.packageFlow.begin(); // the last flow may have been for another line of the bundle
    const isBundle = productID === ProductTypes.JX;
    if (!isBundle && productID !== ProductTypes.POSTPAGO) return [page];
    this.packageCatalogue.setPackageActivated(DATA_PACKAGES.porder);
    this.packageCatalogue.setPackageAvailable([DATA_PACKAGES]);
    return isBundle ? [`${page}/detail/jx`, 'mobile'] : [`${page}/detail`];
  }

  private follow({ commands, destiny, name = destiny, replaceUrl }: FlowStart): Promise<void> {
    const context = { name, type: 'CARD', origin: STORE } as const;
    return this.router.navigateValidatingSuspension(commands, destiny, { replaceUrl }, context);
  }
}

/** Plan change of a home. Without fibre the address is checked first, because fibre may be available. */
function homePlan(product: SelectedProduct): FlowStart {
  const isOnFibre = !!product.internetTechnology?.includes('FTTH');
  const onFibre = isBundleProduct(product)
    ? ['store-upselling']
    : ['store-submenu', 'ServiceMigraPlanComponent'];
  return {
    commands: [MainRoutes.store, ...(isOnFibre ? onFibre : ['store-upselling-validate-address'])],
    destiny: 'Cambiar mi plan',
    name: 'Cambio de plan hogar - tienda',
    event: 'click_cambiar_mi_plan_tienda',
  };
}
