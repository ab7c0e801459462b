import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, tap } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { SendingService } from '../../core/sending.service';
import { hasArrived, OrderEnd } from '../../orders/order.service';
import { Commands, confirmationOf, errorOf } from '../addresses';
import { RequestRecordsService, FiledRequest } from '../request-records.service';

/** A request on its way to the operator. */
export interface Filing {
  type: string;
  /** How much of the service the request is for. */
  scope?: string;
  /** Facts for the confirmation, kept once the operator has the request. */
  facts: FiledRequest;
  /** Texts above the page while the app waits for the answer. */
  spinner: { headerTitle: string; text: string };
  /** Sends the request. It never fails, and a second tap joins the first. */
  run: () => Observable<OrderEnd>;
  /** Stopper that says that the request is under way, by its code. */
  stopper: (code: string) => Commands;
  /** Confirmation, if it is not the usual one. */
  confirmation?: (code: string) => Commands;
  /** True when the customer stays on the page after a request that was not sent, and can try again. */
  staysUnsent?: boolean;
}

/** Sends a request once, and opens the page for its result. */
@Injectable({ providedIn: 'root' })
export class FilingService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly modalService = inject(ModalService);
  private readonly records = inject(RequestRecordsService);
  private readonly sending = inject(SendingService);

  file(filing: Filing): void {
    const { facts, spinner } = filing;
    this.records.filed.remove();
    const run = () =>
      filing.run().pipe(tap((end) => hasArrived(end) && this.records.filed.store(facts)));
    this.sending.run(run, spinner).subscribe((end) => this.follow(filing, end));
  }

  private follow(filing: Filing, end: OrderEnd): void {
    const { type, scope, stopper, staysUnsent } = filing;
    const { confirmation = (code) => confirmationOf(type, code) } = filing;
    if (end.as === 'taken') return this.open(confirmation(end.code || '0'), true);
    // the only page left, so that back does not lead to the form that was sent
    if (end.as === 'unanswered' && end.inFlight)
      return void this.nav.navigateRoot([...stopper(end.code)], { replaceUrl: true });
    if (isHandled(end.error)) return;
    if (end.as === 'failed' && end.step !== 'sale' && staysUnsent)
      return void this.modalService.onOpenModal(ModalType.error);
    if (end.as === 'failed' && end.isOldTech)
      return this.open(['/extranet/assistance-request-old-tech-error', type]);
    this.open(errorOf(type, ...(scope ? [scope] : [])));
  }

  private open(commands: Commands, replaceUrl = false): void {
    void this.router.navigate([...commands], { replaceUrl });
  }
}
