import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { anotherPicked } from '../../core/last-pick';
import { RouterService } from '../../core/navigation/router.service';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { STREAMING_CODES } from '../codes/code-flow';
import { StreamingOffer } from './streaming-offer';

/** Carries the picked offer from its card to the flow that sells it. Nothing stores it. */
@Injectable({ providedIn: 'root' })
export class StreamingService {
  private readonly productService = inject(ProductService);
  private readonly router = inject(RouterService);
  private readonly streamingProduct$ = new BehaviorSubject<StreamingOffer>({});
  /** Record of the picked offer; an empty one while nothing is picked. */
  readonly selectedStreamingProduct$ = this.streamingProduct$.asObservable();

  /** Offer for which the identity check runs: after it the order, or the registration, goes on. */
  awaitsCheck: StreamingOffer | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.publish({}));
    // an offer that was picked for one line is not for another
    anotherPicked(this.productService.picked$).subscribe(() => this.publish({}));
  }

  get current(): StreamingOffer {
    return this.streamingProduct$.value;
  }

  /** Picks an offer, for the line that is selected now. */
  setStreamingProduct(offer: StreamingOffer): void {
    offer.line ??= this.productService.selectedProduct.current ?? undefined;
    this.publish(offer);
  }

  /** Picks an offer, and leads from its card into the flow. */
  async open(offer: StreamingOffer): Promise<void> {
    this.setStreamingProduct(offer);
    const { productName: destiny = '' } = offer;
    await this.router.navigateBlockedTokenEmail(
      ['/intranet/zunfo/zunfo-redirect'],
      'zunfo streaming',
      { transactionType: 'other', isModal: false, destiny, storages: STREAMING_CODES },
      true,
    );
  }

  private publish(offer: StreamingOffer): void {
    this.awaitsCheck = null;
    this.streamingProduct$.next(offer);
  }
}
