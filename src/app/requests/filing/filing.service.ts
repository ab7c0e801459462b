import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, tap } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { SendingService } from '../../core/sending.service';
import { hasArrived, OrderEnd } from '../../orders/order.service';
import { Commands, confirmationOf, errorOf, MENU } from '../addresses';
import { RequestRecordsService, FiledRequest } from '../request-records.service';

const HOME = `/${MainRoutes.home}`;

/** A request on its way to the operator. */
export interface Filing {
  type: string;
  /** How much of the service the request is for. */
  scope?: string;
  /** Facts that the end repeats, once the request has arrived. */
  told?: FiledRequest;
  /** Texts above the page while the answer is awaited. */
  spinner: { headerTitle: string; text: string };
  /** Sends the order: it never fails, and joins a second tap. */
  run: () => Observable<OrderEnd>;
  /** Stopper for a request that is under way already, by its code. */
  inFlight: (code: string) => Commands;
  /** Confirmation, if it is not the usual one. */
  confirmation?: (code: string) => Commands;
  /** Page from which the form was opened: back leads there, not into what was sent. */
  openedFrom?: string;
  /** True when the customer stays and may try again, where nothing has been sent. */
  staysUnsent?: boolean;
}

/** Files a request once, and opens what its end asks for. */
@Injectable({ providedIn: 'root' })
export class FilingService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly modalService = inject(ModalService);
  private readonly records = inject(RequestRecordsService);
  private readonly sending = inject(SendingService);

  file(filing: Filing): void {
    const { told, spinner } = filing;
    if (told) this.records.filed.remove();
    const run = () =>
      filing.run().pipe(tap((end) => told && hasArrived(end) && this.records.filed.store(told)));
    this.sending.run(run, spinner).subscribe((end) => this.follow(filing, end));
  }

  private follow(filing: Filing, end: OrderEnd): void {
    const { type, scope, staysUnsent } = filing;
    const { confirmation = (code) => confirmationOf(type, code) } = filing;
    if (end.as === 'taken') return this.open(confirmation(end.code || '0'), true);
    if (end.as === 'unanswered' && end.inFlight) return void this.openInFlight(filing, end.code);
    if (isHandled(end.error)) return;
    if (end.as === 'failed' && end.step !== 'sale' && staysUnsent)
      return void this.modalService.onOpenModal(ModalType.error);
    if (end.as === 'failed' && end.isOldTech)
      return this.open(['/extranet/assistance-request-old-tech-error', type]);
    this.open(errorOf(type, ...(scope ? [scope] : [])));
  }

  private async openInFlight({ inFlight, openedFrom = MENU }: Filing, code: string): Promise<void> {
    if (openedFrom === HOME) {
      // the home lies below, so it is not opened on the way: it would open its sheets above the next page
      await this.nav.navigateRoot([...inFlight(code)], { replaceUrl: true });
      return;
    }
    const release = this.sending.hold(); // keeps links waiting: the page on the way is no end
    await this.nav.navigateBack(openedFrom, { animated: false });
    await this.router.navigate([...inFlight(code)]);
    release();
  }

  private open(commands: Commands, replaceUrl = false): void {
    void this.router.navigate([...commands], { replaceUrl });
  }
}
