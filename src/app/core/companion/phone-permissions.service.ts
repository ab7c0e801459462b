import { inject, Injectable } from '@angular/core';
import { CallService, PhonePermissions } from '../../platform/operator-plugins';
import { AnalyticsService } from '../analytics/analytics.service';
import { localMoment } from '../dates';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { ModalService } from '../modal/modal.service';
import { StorageService } from '../storage/storage.service';
import { NoticeMark, scheduleAfterStart } from './notice-schedule';
import { QprService } from './qpr.service';
import { noteXiaomi } from './xiaomi';

/** Android permissions for the call service, with the events for question and answer. */
const PERMISSIONS: readonly { name: string; view?: string; answer?: string }[] = [
  { name: 'READ_PHONE_STATE', view: 'permiso_registro_view' },
  { name: 'PROCESS_OUTGOING_CALLS' },
  { name: 'ANSWER_PHONE_CALLS', view: 'permiso_admin_view', answer: 'permiso_admin' },
  { name: 'READ_CALL_LOG', answer: 'permiso_regis' },
  { name: 'CALL_PHONE' },
  { name: 'POST_NOTIFICATIONS', view: 'permiso_notpush_view', answer: 'permiso_notpush' },
];
const fullName = (name: string) => `android.permission.${name}`;
/** Up to this version of Android every app may show notifications. */
const FREE_NOTIFICATIONS = 12;

/** Asks, from time to time, for the phone permissions of the companion call service. */
@Injectable({ providedIn: 'root' })
export class PhonePermissionsService {
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly modalService = inject(ModalService);
  private readonly qprService = inject(QprService);
  private readonly analytics = inject(AnalyticsService);

  /** Checks the permissions while the app starts. The notice opens above the page that shows by then. */
  qprPermissionsAccess(): void {
    CallService.isXiaomiPermsDetected().then(
      ({ result }) => noteXiaomi(this.storage, result),
      () => undefined,
    );
    const now = new Date();
    const known = {
      count: Number(this.storage.getData('countAccessPermissionQPR')),
      marks: this.storage.getJsonData<NoticeMark[]>('timesAccessQPR', 'list') ?? [],
      reset: this.storage.getData('timeAccessPermissionQPRReset'),
    };
    const { count, marks, reset, isDue } = scheduleAfterStart(known, now);
    this.storage.setData('countAccessPermissionQPR', String(count));
    if (marks[0].time !== known.marks[0]?.time)
      this.storage.setData('timeAccessPermissionQPR', localMoment(now).slice(0, -3));
    this.storage.setJsonData('timesAccessQPR', marks);
    if (reset) this.storage.setData('timeAccessPermissionQPRReset', reset);
    if (isDue) void this.validationAcceptedPermissions();
  }

  private async validationAcceptedPermissions(): Promise<void> {
    const missing = await this.missing();
    if (!missing.length) return this.qprService.isProminentApproved();
    const { ModalProminentDisclosureQprComponent } =
      await import('../../shared/companion/modal-prominent-disclosure-qpr.component');
    const modal = await this.modals.open(
      'Privacidad',
      ModalProminentDisclosureQprComponent,
      {},
      { backdropDismiss: false, showBackdrop: false },
    );
    const { data: isAllowed } = await modal.onDidDismiss<boolean>();
    if (!isAllowed) return;
    await this.request(missing);
    this.modalService.setProminentModalDismiss(true); // only now: the on-boarding slides would have covered the questions
  }

  private async request(missing: string[]): Promise<void> {
    for (const { name, view } of PERMISSIONS)
      if (view && missing.includes(name)) void this.analytics.report({ firebasePlain: view });
    try {
      await PhonePermissions.request({ permissions: missing.map(fullName) });
    } catch {
      return; // asked again when the schedule says so
    }
    const refused = await this.missing();
    for (const { name, answer } of PERMISSIONS)
      if (answer) {
        const isGiven =
          !refused.includes(name) ||
          (name === 'POST_NOTIFICATIONS' && androidVersion() <= FREE_NOTIFICATIONS);
        const given = isGiven ? 'acepta' : 'denegar';
        void this.analytics.report({ firebasePlain: `${answer}_${given}_click` });
      }
    await this.qprService.isProminentApproved();
  }

  /** A check that fails counts as not granted. */
  private async missing(): Promise<string[]> {
    const names = PERMISSIONS.map(({ name }) => name);
    const { granted } = await PhonePermissions.check({ permissions: names.map(fullName) }).catch(
      () => ({ granted: [] as string[] }),
    );
    return names.filter((name) => !granted.includes(fullName(name)));
  }
}

/** Android's version; NaN for versions like "8.1.0". */
function androidVersion(): number {
  return Number(/Android ([^;]+)/.exec(navigator.userAgent)?.[1]);
}
