import { Component, inject } from '@angular/core';
import { tap } from 'rxjs';
import { MainRoutes } from '../../../core/constants/main-routes';
import { whileInView } from '../../../core/in-view';
import { HeaderComponent } from '../../../shared/header/header.component';
import { AccountCheckService, HeldAccount } from '../account/account-check.service';
import { streamingLookUp } from '../look-up';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { StreamingService } from '../streaming.service';
import { EntryDecisionService } from './entry-decision.service';

/**
 * Opens between an offer's card and its flow, and finds out whether the customer has the service already, and an
 * account for it. Shows only its header.
 */
@Component({
  selector: 'app-zunfo-redirect',
  imports: [HeaderComponent],
  template: '<app-header title="Streaming Zelkoran" backTo="/intranet/summary" />',
  host: { class: 'ion-page' },
})
export class StreamingEntryPage {
  private readonly lookUp = streamingLookUp('p1');
  private readonly accounts = inject(AccountCheckService);
  private readonly streamingService = inject(StreamingService);
  private readonly decision = inject(EntryDecisionService);
  private readonly analytics = inject(StreamingAnalytics);

  constructor() {
    whileInView(() => {
      // without an offer the page was opened by its address
      if (this.streamingService.current.offeringId) return this.decide();
      return void this.lookUp.goOn(`/${MainRoutes.store}/store-streaming`);
    });
  }

  private decide() {
    this.analytics.report('view_spinner_p1_zelapp', ['pageview', 'view', 'spinner_p1_zelkoranapp']);
    return this.lookUp
      .run(
        (tellTime) => this.accounts.held().pipe(tap(tellTime)),
        (error) => this.report(error),
      )
      .subscribe((account) => this.handOver(account));
  }

  private report(error: unknown): void {
    const { query = '' } = error as { query?: string };
    const description = `error info104 ${query}`;
    this.analytics.log('view_error_p1_zelapp', null, {
      error_origen: 'p1',
      error_descripcion: description,
    });
    this.analytics.tell(['zelkoran app', 'error', 'error inesperado p1'], null, {
      dimension4: description,
    });
  }

  private handOver(account: HeldAccount | null): void {
    const offer = this.decision.decide(this.streamingService.current, account);
    this.streamingService.setStreamingProduct(offer);
    this.lookUp.goOn('/intranet/zunfo');
  }
}
