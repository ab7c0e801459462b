import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, Subscription } from 'rxjs';
import { environment } from '../../../environments/environment';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { loadTime } from '../../core/analytics/load-time';
import { TrackingService } from '../../core/analytics/tracking.service';
import { ContentService } from '../../core/content.service';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SlidesComponent } from '../../shared/slider/slides.component';

interface DiscoverBanner {
  /** 0: featured, 1: secondary; nothing else counts. */
  bannerType: unknown;
  imageUrl: string;
  titleLink?: string;
  title: string;
  hideTitle?: boolean;
  description?: string;
  link: string;
}

/** Offers and promotions that marketing publishes for each kind of product. */
@Component({
  selector: 'app-discover',
  imports: [HeaderComponent, IonContent, SlidesComponent],
  templateUrl: './discover.page.html',
  styleUrl: './discover.page.scss',
  host: { class: 'ion-page' },
})
export class DiscoverPage {
  private readonly links = inject(LinkOpenerService);
  private readonly productService = inject(ProductService);
  private readonly content = inject(ContentService);
  private readonly customerService = inject(CustomerService);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly spinner = inject(ExternalSpinnerService);

  private readonly loadTime = loadTime();
  /** Nothing until they have come; a failure leaves none. */
  private readonly banners = signal<DiscoverBanner[] | null>(null);
  protected readonly isEmpty = computed(() => this.banners()?.length === 0);
  protected readonly featured = computed(() => this.ofType(0));
  protected readonly secondary = computed(() => this.ofType(1));

  constructor() {
    void inject(TrackingService).trackEvent({ code: environment.adjustEventTokens['discover'] });
    // an offer that was looked at leads back to the others as they were
    whileInView(() => (this.banners() ? Subscription.EMPTY : this.loadData()));
  }

  protected slideChanged(index: number): void {
    const banner = this.featured()[index];
    if (banner) this.report('Destacados', 'view', 'banner_principal_view', banner);
  }

  protected onSubmit(banner: DiscoverBanner): void {
    this.links.open(banner.link);
    this.report('Destacados', 'click', 'banner_principal_click', banner);
  }

  protected onSubmitSecundary(banner: DiscoverBanner): void {
    this.links.open(banner.link);
    this.report('Banners', 'click', 'banner_secundario_click', banner);
  }

  private loadData() {
    const kind = this.productService.selectedProduct.current?.productID ?? 0;
    this.spinner.showAboveFooter$({ headerTitle: 'Descubre' });
    const loading = this.content
      .getStorage<unknown>(kind, 'DISCOVER_INDEX')
      .pipe(finalize(() => this.spinner.hideExternalSpinner$()))
      .subscribe({
        next: (banners) => {
          this.banners.set(Array.isArray(banners) ? (banners as DiscoverBanner[]) : []);
          this.log('Descubre_view');
          this.tell('Banners', 'view', 'view');
          this.slideChanged(0);
        },
        error: () => this.banners.set([]),
      });
    void this.loadTime('Descubre', {});
    this.tell('pageview', 'view', 'Descubre');
    return loading;
  }

  private ofType(type: number): DiscoverBanner[] {
    return (this.banners() ?? []).filter(({ bannerType }) => bannerType === type);
  }

  private report(category: string, action: string, event: string, { title }: DiscoverBanner): void {
    this.tell(category, action, title);
    this.log(event, { nombre_elemento: title });
  }

  private tell(category: string, action: string, label: string): void {
    void this.gtmService.pushGTM(category, action, label, this.gtmService.customerDimensions());
  }

  private log(event: string, extras?: Record<string, string>): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    this.firebaseAnalytics.setFirebaseBasicDimensions(event, product, customer, extras);
  }
}
