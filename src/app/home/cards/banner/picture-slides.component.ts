import { Component, inject, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { LinkOpenerService } from '../../../core/links/link-opener.service';
import { SlidesComponent } from '../../../shared/slider/slides.component';

/** As the operator's content files describe it. */
export interface PictureSlide {
  imageUrl?: string;
  /** May hold markup. */
  title?: string;
  link?: string;
}

/** Pictures to swipe through; a tap opens their link. */
@Component({
  selector: 'app-picture-slides',
  imports: [IonSkeletonText, SlidesComponent],
  templateUrl: './picture-slides.component.html',
  styleUrl: './picture-slides.component.scss',
})
export class PictureSlidesComponent {
  /** Null while they are on their way. */
  readonly slides = input.required<readonly PictureSlide[] | null>();

  protected readonly links = inject(LinkOpenerService);
}
