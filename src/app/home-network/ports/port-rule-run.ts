import { inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { finalize, takeUntil } from 'rxjs';
import { FaultPages, stepTo } from '../../assistance/addresses';
import { FaultCardService } from '../../assistance/fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../../assistance/fault-card/fault-texts';
import { ServiceKinds } from '../../assistance/fault-codes';
import { FaultErrorKind } from '../../assistance/fault-errors';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketId, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { pageLeft } from '../../core/in-view';
import { NetworkStatus } from '../../platform/network';
import { NatRuleOperation } from './port-rule';
import { PortRulesService } from './port-rules.service';

export type RuleChange = Exclude<NatRuleOperation, 'REQUEST'>;

/** Change that the modem has made, and the rule's name. */
export interface RuleModalResult {
  name: string;
  action: RuleChange;
}

/**
 * Value with which the form and the sheet close. "left": the customer did not wait for the end; "unanswered": the
 * change may have arrived; undefined: there is nothing to tell, or another page has opened.
 */
export type RuleModalEnd = RuleModalResult | 'left' | 'unanswered' | undefined;

const changeFailed = (action: RuleChange) =>
  (action === 'DELETE'
    ? FaultMessages.BAD_REQ_GESTION_NATEO_DELETE
    : FaultMessages.BAD_REQ_GESTION_NATEO_ADD) + FaultMessages.BAD_REQ_ATENTION_WHATSAPP;

/** Sends a change of the port rules, and closes the form or sheet that holds it as a field. */
export class PortRuleRun {
  private readonly rules = inject(PortRulesService);
  private readonly modals = inject(ModalController);
  private readonly card = inject(FaultCardService);
  private readonly record = inject(FaultRecordService);
  private readonly network = inject(NetworkStatus);
  private readonly stepTo = stepTo();
  private readonly left = pageLeft();

  readonly isLoading = signal(false);

  send(action: RuleChange, rule: TroubleTicket['additionalData'], name: string): void {
    if (this.isLoading()) return;
    // the page about the missing network would replace the form, with all that was typed
    if (!this.network.connected) return void this.card.openNetworkNotice(this.left);
    this.isLoading.set(true);
    this.rules
      .change(action, rule)
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe((end) => void this.finish(end, { action, name }));
  }

  close(): void {
    void this.end(this.isLoading() ? 'left' : undefined);
  }

  private async finish(end: TicketEnd, result: RuleModalResult): Promise<void> {
    switch (end.end) {
      case 'done':
        return this.end(result);
      case 'handled':
        return this.end();
      case 'unanswered':
        return this.end('unanswered');
      case 'adviser':
        return this.handOver(FaultPages.verdict(end.id));
      case 'spent':
        return this.handOver(FaultPages.adviser(end.id, FaultErrorKind.ERROR_BACKEND));
      case 'refused':
        return this.handOver(FaultPages.adviser(end.id ?? NO_TICKET, FaultErrorKind.HTTP_ERROR));
      case 'failed':
        if (end.step === 'query') return this.end('unanswered');
        await this.card.openHomeFailure(
          TicketUseCase.NATEO,
          changeFailed(result.action),
          FailOrigin.FAIL_HTTP_CREAR,
        );
    }
  }

  private async end(how?: RuleModalEnd): Promise<void> {
    await this.modals.dismiss(how);
  }

  /** Opens a page of the diagnosis, which reads the service and the problem from the record. */
  private async handOver(page: string): Promise<void> {
    await this.end();
    this.record.write('involvement', ServiceKinds.broadband);
    this.record.write('usecase', TicketUseCase.NATEO);
    await this.stepTo(page);
  }
}

const NO_TICKET: TicketId = '0';
