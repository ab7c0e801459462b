import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { tellShown } from '../../../core/analytics/load-time';
import { isHome } from '../../../core/products/build-selected-product';
import { ProductService } from '../../../core/products/product.service';
import { ContentBannerAssets } from './banner-assets';
import { PictureSlide, PictureSlidesComponent } from './picture-slides.component';

/** Shows the operator's pictures for the kind of product. */
@Component({
  selector: 'app-banner',
  imports: [PictureSlidesComponent],
  template: '<app-picture-slides file="BANNER_HOME_INDEX" [builtIn]="builtIn()" />',
})
export class BannerComponent {
  private readonly type = inject(ActivatedRoute).snapshot.paramMap.get('type');
  private readonly kind = inject(ProductService).selectedProduct.current?.productID ?? 0;

  constructor() {
    tellShown('Banner');
  }

  /** Pictures that come with the app; only homes and bundles have one. */
  protected builtIn(): PictureSlide[] {
    const { jx, jx_trio, home } = ContentBannerAssets.banner;
    if (this.kind === 1) return [{ imageUrl: this.type === 'trio' ? jx_trio : jx }];
    return isHome(this.kind) && this.kind !== 13 ? [{ imageUrl: home }] : [];
  }
}
