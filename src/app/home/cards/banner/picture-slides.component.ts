import { Component, inject, input, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { catchError, of, Subscription } from 'rxjs';
import { ContentService } from '../../../core/content.service';
import { whileInView } from '../../../core/in-view';
import { LinkOpenerService } from '../../../core/links/link-opener.service';
import { ProductService } from '../../../core/products/product.service';
import { SlidesComponent } from '../../../shared/slider/slides.component';

/** Picture with its texts and link, as in the operator's content files. */
export interface PictureSlide {
  imageUrl?: string;
  /** Title, which may hold markup. */
  title?: string;
  link?: string;
}

/** Shows pictures to swipe through, which the operator changes in a content file; a tap opens their link. */
@Component({
  selector: 'app-picture-slides',
  imports: [IonSkeletonText, SlidesComponent],
  templateUrl: './picture-slides.component.html',
  styleUrl: './picture-slides.component.scss',
})
export class PictureSlidesComponent {
  readonly file = input.required<'BANNER_HOME_INDEX' | 'BENEFICIOS_INDEX'>();
  /** Pictures that show when the file has none, or cannot be loaded. */
  readonly builtIn = input.required<readonly PictureSlide[]>();

  private readonly content = inject(ContentService);
  private readonly kind = inject(ProductService).selectedProduct.current?.productID ?? 0;
  protected readonly links = inject(LinkOpenerService);
  /** Pictures of the file; null while they are loading. */
  protected readonly discoverPrimary = signal<readonly PictureSlide[] | null>(null);

  constructor() {
    whileInView(() => (this.discoverPrimary() ? undefined : this.getBanner()));
  }

  private getBanner(): Subscription {
    return this.content
      .getStorage<PictureSlide[] | null>(this.kind, this.file())
      .pipe(catchError(() => of(null)))
      .subscribe((slides) => {
        const hasSlides = Array.isArray(slides) && slides.length;
        this.discoverPrimary.set(hasSlides ? slides : this.builtIn());
      });
  }
}
