import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Observable, of, switchMap } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { tellShown } from '../../../core/analytics/load-time';
import { LinkOpenerService } from '../../../core/links/link-opener.service';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { isCampaignEligible } from '../../../plans/home/campaigns';
import { MigrateFiberService } from '../../../plans/home/migrate-fiber.service';
import { SlidesComponent } from '../../../shared/slider/slides.component';
import { CarouselSlide, DataAdvertisingService } from '../../advertising/data-advertising.service';
import { WIDGET_CARDS } from '../widget-registry';
import { bannerTiles } from './banner-tiles';

/**
 * Shows the home's offers: slides that advertising chooses, and tiles that lead to plans, devices and packages.
 */
@Component({
  selector: 'app-hunter-home',
  imports: [IonSkeletonText, NgComponentOutlet, SlidesComponent],
  templateUrl: './hunter-home.component.html',
  styleUrl: './hunter-home.component.scss',
})
export class HunterHomeComponent {
  private readonly storage = inject(StorageService);
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  /** Product that the home showed when the offers appeared. */
  private readonly product = inject(ProductService).selectedProduct.current;

  private readonly carousel = toSignal(inject(DataAdvertisingService).dataCarruselHome.current$);
  protected readonly showOffers = (this.storage.getData('showOffers') ?? '1') === '1';
  protected readonly reel = computed(() => this.carousel()?.contentReel ?? []);

  protected readonly banners = toSignal(
    this.fibreVerdict().pipe(switchMap((hasFiber) => this.bannersFor(hasFiber))),
  );

  constructor() {
    tellShown('Hunter');
  }

  protected slideChanged(index: number): void {
    const slide = this.reel()[index];
    if (slide) void this.report('view', slide);
  }

  protected async handleWantIt(slide: CarouselSlide): Promise<void> {
    await this.report('click', slide);
    this.links.open(slide.link);
  }

  /** True when this home can move to fibre; null until the plan card has asked. */
  private fibreVerdict(): Observable<boolean | null> {
    return this.product && isCampaignEligible(this.storage, this.product, 'fibra')
      ? inject(MigrateFiberService).getCanMigrate()
      : of(false);
  }

  /** Tiles with their components; one without a component is left out. */
  private async bannersFor(hasFiber: boolean | null) {
    const tiles = await Promise.all(
      bannerTiles(
        this.product?.productID ?? 0,
        (flag) => this.storage.getConfigComponentsData(flag) === true,
        hasFiber,
      ).map(async ({ widget, inputs }) => {
        const component = await WIDGET_CARDS[widget].load?.();
        return component ? [{ widget, inputs, component }] : [];
      }),
    );
    return { isWaiting: hasFiber === null, tiles: tiles.flat() };
  }

  private async report(action: 'view' | 'click', { title }: CarouselSlide): Promise<void> {
    const { product } = this;
    await this.analytics.report({ product, gtm: ['banner carrusel home', action, title] });
    void this.analytics.report({
      product,
      firebase: [`banner_carrusel_home_${action}`, { nombre_elemento: title }],
    });
  }
}
