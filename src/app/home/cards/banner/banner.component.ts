import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { finalize } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { ContentBannerAssets } from '../../../core/constants/banner-assets';
import { ContentService } from '../../../core/content.service';
import { isHome } from '../../../core/products/build-selected-product';
import { ProductService } from '../../../core/products/product.service';
import { PictureSlide, PictureSlidesComponent } from './picture-slides.component';

/** Pictures to swipe through; the operator changes them in a content file. */
@Component({
  selector: 'app-banner',
  imports: [PictureSlidesComponent],
  template: '<app-picture-slides [slides]="loading() ? null : discoverPrimary()" />',
})
export class BannerComponent {
  private readonly type = inject(ActivatedRoute).snapshot.paramMap.get('type');
  private readonly kind = inject(ProductService).selectedProduct.current?.productID ?? 0;

  protected readonly loading = signal(true);
  protected readonly discoverPrimary = signal(this.builtIn());

  constructor() {
    const start = performance.now();
    inject(ContentService)
      .getStorage<PictureSlide[]>(this.kind, 'BANNER_HOME_INDEX')
      .pipe(
        takeUntilDestroyed(),
        finalize(() => this.loading.set(false)),
      )
      .subscribe({
        next: (slides) => {
          if (Array.isArray(slides) && slides.length) this.discoverPrimary.set(slides);
        },
        error: () => undefined, // the built-in picture stays
      });
    void inject(AnalyticsService).report({ load: ['Banner', performance.now() - start] });
  }

  /** Only homes and bundles have one. */
  private builtIn(): PictureSlide[] {
    const { jx, jx_trio, home } = ContentBannerAssets.banner;
    if (this.kind === 1) return [{ imageUrl: this.type === 'trio' ? jx_trio : jx }];
    return isHome(this.kind) && this.kind !== 13 ? [{ imageUrl: home }] : [];
  }
}
