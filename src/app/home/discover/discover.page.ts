import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Subscription } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { ContentService } from '../../core/content.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../../shared/header/header.component';
import { SlidesComponent } from '../../shared/slider/slides.component';

interface DiscoverBanner {
  /** Place of the banner: 0 featured, 1 secondary; any other is not shown. */
  bannerType: unknown;
  imageUrl: string;
  titleLink?: string;
  title: string;
  hideTitle?: boolean;
  description?: string;
  link: string;
}

/** Shows offers and promotions that marketing publishes for each kind of product. */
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
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader({ hasFooter: true });

  private readonly loadTime = loadTime();
  /** Banners of the product; null until they have come, and none after a failure. */
  private readonly banners = signal<DiscoverBanner[] | null>(null);
  protected readonly isEmpty = computed(() => this.banners()?.length === 0);
  protected readonly featured = computed(() => this.ofType(0));
  protected readonly secondary = computed(() => this.ofType(1));

  constructor() {
    void this.analytics.report({ adjust: environment.adjustEventTokens['discover'] });
    // the banners stay when the customer comes back from an offer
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
    const loading = this.cover(this.content.getStorage<unknown>(kind, 'DISCOVER_INDEX')).subscribe({
      next: (banners) => {
        this.banners.set(Array.isArray(banners) ? (banners as DiscoverBanner[]) : []);
        void this.analytics.report({
          firebaseBasic: 'Descubre_view',
          gtm: ['Banners', 'view', 'view'],
        });
        this.slideChanged(0);
      },
      error: () => this.banners.set([]),
    });
    void this.loadTime('Descubre', {});
    void this.analytics.report({ gtm: ['pageview', 'view', 'Descubre'] });
    return loading;
  }

  private ofType(type: number): DiscoverBanner[] {
    return (this.banners() ?? []).filter(({ bannerType }) => bannerType === type);
  }

  private report(category: string, action: string, event: string, { title }: DiscoverBanner): void {
    void this.analytics.report({
      gtm: [category, action, title],
      firebaseBasic: [event, { nombre_elemento: title }],
    });
  }
}
