import { Component, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { CustomerService } from '../../../core/customer/customer.service';
import { NewDischargeService } from '../../../core/modal/new-discharge.service';
import { RouterService } from '../../../core/navigation/router.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { Campaign, isCampaignEligible } from '../../../plans/home/campaigns';
import { HogarService } from '../../../plans/home/hogar.service';
import { MigrateFiberService } from '../../../plans/home/migrate-fiber.service';
import { RowComponent } from '../../../shared/cards/row.component';
import { PLAN_TITLES, PlanFeatureCard, planFeatures, postpaidLines } from './plan-features';

type CampaignFilter = 'fibra' | 'internetSpeed' | 'completaTV' | 'internet';

const EVENTS: Readonly<Record<CampaignFilter, string>> = {
  fibra: 'migrar_fibra_ad_click',
  internet: 'agregar_internet_ad_click',
  internetSpeed: 'mejorar_plan_ad_click',
  completaTV: 'agregar_tv_ad_click',
};
const FIBRE = 'FTTH';

/** Shows the services of a home plan, and those that can be added. Also asks whether the home can move to fibre. */
@Component({
  selector: 'app-plan',
  imports: [RowComponent],
  templateUrl: './plan.component.html',
  styleUrl: './plan.component.scss',
})
export class PlanComponent implements OnInit {
  /** Shows only the tile that leads to fibre, among the home's offers. */
  readonly showBannerFiber = input<boolean | null>(false);
  /** True when another tile is beside this one. */
  readonly hasImprovePlan = input<boolean | null>(false);

  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly newDischarge = inject(NewDischargeService);
  private readonly productService = inject(ProductService);
  private readonly migrateFiberService = inject(MigrateFiberService);
  private readonly analytics = inject(AnalyticsService);
  private readonly hogarService = inject(HogarService);
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly destroyRef = inject(DestroyRef);
  /** True on the bundle's detail page, where the card is about the chosen part. */
  private readonly isJxDetail = inject(ActivatedRoute).snapshot.paramMap.has('type');
  private product!: SelectedProduct;

  protected readonly titlePlan = signal('');
  protected readonly titleLinesPostpago = signal('');
  protected readonly plan = signal<PlanFeatureCard[]>([]);
  protected readonly isSpeedOffered = signal(false);
  protected readonly hasFiber = signal<boolean | null>(null);

  ngOnInit(): void {
    const { selectedProduct, selectedJxProduct } = this.productService;
    const product = this.isJxDetail ? selectedJxProduct.current : selectedProduct.current;
    this.product = product as SelectedProduct;
    if (this.showBannerFiber()) return;

    void this.analytics.report({ product: this.product, firebaseBasic: 'view_detalle_plan' });
    if (this.isOffered('fibra') && this.product.internetTechnology !== FIBRE) {
      this.migrateFiberService.callMigrateFiber(this.product);
      this.migrateFiberService
        .getCanMigrate()
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe((canMigrate) => this.hasFiber.set(canMigrate));
    }
    this.titlePlan.set(PLAN_TITLES[this.product.productID] ?? '');
    this.titleLinesPostpago.set(postpaidLines(this.product.phonesList));
    this.isSpeedOffered.set(this.isOffered('internetSpeed'));
    this.plan.set(
      planFeatures(
        this.product,
        this.amountDecosTv(),
        (campaign) => this.isOffered(campaign),
        this.hasFiber(),
      ),
    );
  }

  /** Leads to the offers of a campaign; a home that is not on fibre confirms its address first. */
  protected validateMaintenance(filter: CampaignFilter): void {
    if (this.product.isNewDischarge) return void this.newDischarge.showModal('cambiar_plan');
    void this.analytics.report({ swrve: 'Change_plan' });
    this.hogarService.setFirebaseHogarDimensions(EVENTS[filter], this.product, this.customer);
    void this.router.navigateValidatingSuspension(
      this.product.internetTechnology === FIBRE
        ? ['/intranet/store/store-hogar', filter]
        : ['/intranet/store/store-upselling-validate-address'],
      'Cambiar mi plan',
      { queryParams: { filter, skipValidation: false } },
    );
  }

  protected onNavigationToDetailPlan(): void {
    void this.analytics.report({
      product: this.product,
      gtm: ['Home', 'click', 'Ver detalle de plan'],
      firebase: 'click_ver_detalle_mi_plan',
    });
    void this.router.navigate(['/intranet/details-plan']);
  }

  private isOffered(campaign: Campaign): boolean {
    return isCampaignEligible(this.storage, this.product, campaign);
  }

  private amountDecosTv(): number {
    const tv = this.product.subProducts?.find(({ productType }) => productType === 'cableTv');
    return tv?.svaDecos?.length ?? 0;
  }
}
