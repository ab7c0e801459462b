import { inject, Injectable } from '@angular/core';
import { CallService } from '../../platform/operator-plugins';
import { ModalOpenerService, SHEET } from '../modal/modal-opener.service';
import { StorageService } from '../storage/storage.service';
import { isNoXiaomi } from './xiaomi';

type Question = {
  [K in keyof typeof CallService]: (typeof CallService)[K] extends () => unknown ? K : never;
}[keyof typeof CallService];

/** Asks for the consents that the companion call service needs besides the phone's permissions. */
@Injectable({ providedIn: 'root' })
export class QprService {
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);

  /** Asks one question after the other, until the customer declines one. The customer sees no failure. */
  async isProminentApproved(): Promise<void> {
    if ((await ask('isProminentApproved')) === false) await ask('setProminentApproved');
    if (!(await this.autostart())) return;
    const isXiaomi = (await ask('isXiaomiPermsDetected')) === true;
    if (isXiaomi && !(await xiaomiPermissions())) return;
    if (!(await ask('isOverlayRequired')) || (await ask('isOverlayGranted')) !== false) return;
    if (isXiaomi || (await this.openModalQprPermissions())) await ask('requestOverlay');
  }

  /** Asks for the automatic start. True when the next question may follow. */
  private async autostart(): Promise<boolean> {
    if (!(await ask('isAutostartDetected'))) return true;
    if ((await ask('hasAutostartEverRequested')) !== false) return true;
    if (isNoXiaomi(this.storage)) return true;
    return (await this.openModalQprPermissions()) && (await ask('requestAutostart')) !== null;
  }

  private async openModalQprPermissions(): Promise<boolean> {
    const { ModalAlertMessageQprComponent } =
      await import('../../shared/companion/modal-alert-message-qpr.component');
    const modal = await this.modals.open('Permisos', ModalAlertMessageQprComponent, {}, SHEET);
    const { data } = await modal.onDidDismiss<boolean>();
    return !!data;
  }
}

/** Asks the plugin; null when it fails. */
async function ask(question: Question): Promise<boolean | null> {
  return CallService[question]().then(
    ({ result }) => result,
    () => null,
  );
}

async function xiaomiPermissions(): Promise<boolean> {
  if ((await ask('haveXiaomiPermsEverRequested')) !== false) return true;
  return CallService.requestXiaomiPerms().then(
    () => true,
    // this phone has no such permissions, so the next question follows
    (error: unknown) => (error instanceof Error ? error.message : error) === 'xiaomi',
  );
}
