import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { StorageService } from '../../core/storage/storage.service';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { FlowStateStore, RecoverFlowState } from '../flow-state.store';
import { AuthUserData, CustomerDocument, FailedCall } from '../sign-in-records';
import { noteReturnToPassword } from '../return-to-password';
import { RECOVERY } from './recoveries';

const NOBODY: RecoverFlowState = { documentType: 'DNI', documentNumber: '' };

/** Shared by the pages of a recovery: its data, the navigation between the pages, and their reports to analytics. */
@Injectable()
export class RecoveryService {
  readonly config = inject(RECOVERY);
  private readonly flowState = inject(FlowStateStore);
  private readonly nav = inject(NavController);
  private readonly storage = inject(StorageService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly analytics = inject(AnalyticsService);

  /** Data of the recovery. No page opens without it, but a page that slides away may still read it after the end. */
  get state(): RecoverFlowState {
    return this.flowState.state ?? NOBODY;
  }

  get document(): CustomerDocument {
    const { documentType, documentNumber } = this.state;
    return { documentType, documentNumber };
  }

  /** The customer, in the form that the steps take. */
  get user(): AuthUserData {
    const { phoneNumber, infoUser } = this.state;
    return {
      document: this.document,
      phoneNumber,
      phoneOrMail: infoUser?.value,
      flagOriginLine: infoUser?.flagOriginLine,
    };
  }

  /** Starts a new record for the same document. */
  begin(fields: Partial<RecoverFlowState>): void {
    this.flowState.setState({ ...this.document, ...fields });
  }

  change(fields: Partial<RecoverFlowState>): void {
    this.flowState.setState({ ...this.state, ...fields });
  }

  /** Forgets the data when the recovery ends: it must not count in another flow. */
  forget(): void {
    this.flowState.setState(null);
  }

  /**
   * Opens a page below "/auth-tobe/" in place of the current one: back must not lead to an old password or a running
   * countdown.
   */
  open(page: string, animationDirection: 'forward' | 'back' = 'forward', queryParams = {}): void {
    const url = `${authRoutes.login}/${page}`;
    void this.nav.navigateForward(url, { replaceUrl: true, animationDirection, queryParams });
  }

  openError(): void {
    this.open(this.config.pages.error, 'forward', { redirect_url: MainRoutes.onboarding_tobe });
  }

  /** Opens the page for a step whose call has failed. */
  fail({ isBlocked }: FailedCall): void {
    if (isBlocked) this.open(this.config.pages.blocked);
    else this.openError();
  }

  openOnBoarding(): void {
    this.open('on-boarding', 'back');
  }

  /** Goes back to the page before the codes: the start of this recovery, or the sign-in. */
  returnToStart(): void {
    if (this.config.start) this.open(this.config.start, 'back');
    else this.returnToPassword('back');
  }

  /** Opens the password step of the sign-in, which still knows the document. */
  returnToPassword(animationDirection?: 'forward' | 'back'): void {
    this.authToBeService.setStepsAndValues({
      resumeToStep: { stepLogin: 'step-2-login-password' },
      flow: 'login',
      access: 'owner',
      deleteOnExit: true,
    });
    noteReturnToPassword(this.storage);
    this.open('login/owner', animationDirection, { stepOrigin: 2 });
  }

  report(event: string, more: Readonly<Record<string, unknown>> = {}): void {
    const { documentNumber, documentType, phoneNumber = '' } = this.state;
    const details = {
      documento: documentNumber,
      tipo_documento: documentType,
      numero_cliente: phoneNumber,
      ...more,
    };
    void this.analytics.report({ firebasePlain: [event, details] });
  }

  /** Reports an event about a code, and says whether the code goes to the customer's own line or to a contact. */
  reportCode(event: string, more: Readonly<Record<string, unknown>> = {}): void {
    const isContact = this.state.infoUser?.flagOriginLine === '3';
    this.report(event, { tipo_numero: isContact ? 'contacto' : 'titular', ...more });
  }
}
