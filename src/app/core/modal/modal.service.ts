import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject, Observable } from 'rxjs';
import { AppEvent } from '../analytics/analytics.service';
import { hasProduct } from '../products/has-product';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { hasSettings } from '../start-up/app-settings';
import { firstPage } from '../start-up/first-page';
import { StartUpService } from '../start-up/start-up.service';
import { StorageService } from '../storage/storage.service';
import { GIVEN_UP, ModalOpenerService } from './modal-opener.service';

/** The generic modal's variants. */
export const ModalType = { error: 1, noServices: 2, errorWithCode: 9 } as const;
export type ModalType = (typeof ModalType)[keyof typeof ModalType];

/** Error codes that mean: the gateway has refused to renew the session. The statuses in brackets are no refusal. */
const REFUSED = /^MSRT-(?!(0|429|502|503|504)$)/;

/** Role with which a modal closes when its own button has ended the session. */
export const SIGNED_OUT = 'signed-out';

export interface AppModalParams {
  type: ModalType;
  /** Event that is reported when the modal opens. */
  event?: AppEvent | null;
  /** The code that an error shows, or the customer in the "no services" notice. */
  extras?: string | { documentNumber?: string } | null;
}

/** An event near the customer's home that may disturb a service. */
export interface ProactiveNotice {
  /** CCEE: a power cut. TTPP: planned works. AAMM: a fault. */
  category: 'CCEE' | 'TTPP' | 'AAMM';
  /** The line or service number. */
  id: string;
  /** When a cut or works are planned: YYYY-MM-DD, from HH:mm to HH:mm. */
  date?: string;
  hour1?: string;
  hour2?: string;
}

/** Opens the app's general modals, and decides what follows when they close. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly modals = inject(ModalOpenerService);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly startUp = inject(StartUpService);
  private readonly firstPage = firstPage();
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);

  /** True once start-up has asked for permissions. The on-boarding slides wait until then. */
  private readonly prominentModalDismiss = new BehaviorSubject(false);

  async onOpenModal(
    type: ModalType,
    event?: AppModalParams['event'],
    extras?: AppModalParams['extras'],
    /** Aborted when the modal is no longer wanted, perhaps before its code has loaded. */
    over?: AbortSignal,
  ): Promise<void> {
    const { ModalComponent } = await import('../../shared/modal/modal.component');
    if (over?.aborted) return;
    const modal = await this.modals.open('Aviso', ModalComponent, { type, event, extras });
    const { role } = await modal.onDidDismiss();
    if (role === GIVEN_UP) return;
    // the start-up page follows the end of the session, and leads to the on-boarding
    if (type === ModalType.noServices && role !== SIGNED_OUT)
      await this.authLoginNative2BeService.logout();
    else if (type === ModalType.errorWithCode) void this.goLoginOrHome(extras);
  }

  async modalProactiveCommunication(
    notice: ProactiveNotice,
    until$?: Observable<unknown>,
  ): Promise<void> {
    const { ProactiveCommunicationModalComponent } =
      await import('../../shared/notices/proactive-communication-modal.component');
    await this.modals.open(
      'Aviso sobre tu servicio',
      ProactiveCommunicationModalComponent,
      { notice },
      { cssClass: 'mz-sheet', until$ },
    );
  }

  isProminentModalDidDismiss() {
    return this.prominentModalDismiss.asObservable();
  }

  setProminentModalDismiss(isDone: boolean): void {
    this.prominentModalDismiss.next(isDone);
  }

  /**
   * Decides what follows an error of the start. After the first error the start runs again. After the second, the home
   * opens with the data that the phone has stored. Customers have to sign in again only when the gateway has refused
   * their session twice, or when they are new and their products failed to load twice. A missing answer is no refusal.
   */
  private async goLoginOrHome(code: AppModalParams['extras']): Promise<void> {
    const attempt = this.storage.setLoginAttempt();
    const isSignedIn = await this.authLoginNative2BeService.isTokenValid();
    const canShowHome = hasProduct(this.storage);
    const isRefused = !isSignedIn && typeof code === 'string' && REFUSED.test(code);
    if (attempt < 2 || !(isRefused || (isSignedIn && (canShowHome || hasSettings(this.storage))))) {
      return this.startUp.begin({ asksProducts: isSignedIn });
    }
    this.storage.endLoginAttempts();
    if (isSignedIn && canShowHome)
      await this.router.navigateByUrl(this.firstPage(), { replaceUrl: true });
    else await this.authLoginNative2BeService.logout();
  }
}
