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
  /** The record itself; an empty one while nothing is picked. */
  readonly selectedStreamingProduct$ = this.streamingProduct$.asObservable();

  /** For this offer the customer is proving who he is: with the answer his order, or registration, goes on. */
  awaitsCheck: StreamingOffer | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.publish({}));
    // what was picked for one line is not for another
    anotherPicked(this.productService.picked$).subscribe(() => this.publish({}));
  }

  get current(): StreamingOffer {
    return this.streamingProduct$.value;
  }

  /** For the line that is selected now. */
  setStreamingProduct(offer: StreamingOffer): void {
    offer.line ??= this.productService.selectedProduct.current ?? undefined;
    this.publish(offer);
  }

  /** Leads from its card into the flow. */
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
