import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import {
  catchError,
  EMPTY,
  finalize,
  firstValueFrom,
  map,
  Observable,
  of,
  Subscription,
  switchMap,
  takeUntil,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { focusField } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { keyboardShown } from '../../platform/keyboard';
import { BlockCopyPasteDirective } from '../../shared/inputs/block-copy-paste.directive';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { AuthToBeService, triesLeft } from '../auth-to-be.service';
import { refusedOrFailed } from '../failed-call';
import { flowAddress } from '../flow-address';
import { FlowStateStore } from '../flow-state.store';
import { LoginServiceToBe } from '../login-to-be.service';
import { RegisterHttpsService } from '../register-https.service';
import { CustomerDocument, DocumentResult } from '../sign-in-records';
import { ConsentsComponent } from '../terms/consents.component';
import type { Terms } from '../terms/user-terms-screen.component';
import { userDimensions } from '../user-dimensions';

const LENGTHS = { DNI: { min: 8, max: 8 }, CE: { min: 8, max: 22 } } as const;

const REFUSALS = {
  MSLD: { '404': 'unknown' },
  MSVU: { '400 201': 'registeredDocument', '400 203': 'noProduct', '400 206': 'blackListDocument' },
} as const;

/** Asks which document the customer has; the gateway says whether it has an account, or may get one. */
@Component({
  selector: 'app-select-type-document',
  imports: [
    BlockCopyPasteDirective,
    ConsentsComponent,
    InputPatternDirective,
    IonButton,
    IonContent,
    IonFooter,
  ],
  templateUrl: './select-type-document.component.html',
  styleUrl: './select-type-document.component.scss',
})
export class SelectTypeDocumentComponent {
  /** True when the address holds the document: the step checks it at once. */
  readonly validateUserAutomatic = input(false);
  /** Consent to offers. The page keeps it, because the customer may come back to this step. */
  readonly chkPN = model(true);
  readonly sendValuesDocument = output<DocumentResult>();

  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly flowState = inject(FlowStateStore);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly router = inject(Router);
  private readonly left = pageLeft();
  private readonly numberField = viewChild.required<ElementRef<HTMLInputElement>>('number');

  private readonly address = flowAddress(this.router);
  protected readonly isRegistration = this.address.flow === 'register';
  private readonly reason = this.authToBeService.attempts('register', 'owner', 'noProduct').current
    ? 'noProduct'
    : 'registeredDocument';
  private readonly record = this.authToBeService.attempts(this.address.flow, 'owner', this.reason)
    .current;
  private loadingTime = 0;

  protected readonly types = ['DNI', 'CE'] as const;
  protected readonly tries = triesLeft(this.record?.accessCount);
  protected readonly isTyping = keyboardShown();
  protected readonly documentType = signal<CustomerDocument['documentType']>('DNI');
  protected readonly documentNumber = signal('');
  protected readonly chkPPTyC = signal(true);
  protected readonly lengths = computed(() => LENGTHS[this.documentType()]);
  protected readonly isComplete = computed(
    () => this.documentNumber().length >= this.lengths().min,
  );
  /** True once the field was left with a mistake: while the customer types, no error shows. */
  protected readonly isWrong = signal(false);

  constructor() {
    const left = { 3: 2, 4: 1 }[this.record?.accessCount ?? 0];
    if (left) this.report(`${left}_intentos_msj`, this.record?.document as CustomerDocument);
    whileInView(() => {
      if (this.validateUserAutomatic()) this.checkDocumentOfAddress();
      return Subscription.EMPTY;
    });
    afterNextRender(() => {
      if (this.validateUserAutomatic()) return;
      this.focusNumber();
      this.authToBeService.setValuesFirebaseService(this.eventName('p1_datos_view'));
    });
  }

  protected chooseType(type: string): void {
    this.documentType.set(type as CustomerDocument['documentType']);
    this.documentNumber.set('');
    this.isWrong.set(false);
    this.focusNumber();
  }

  protected typeNumber(text: string): void {
    this.documentNumber.set(text);
    if (this.isComplete() || !text) this.isWrong.set(false);
  }

  protected leaveNumber(): void {
    if (!this.documentNumber() || this.isComplete()) return;
    this.isWrong.set(true);
    this.report(`p1_${this.documentType()}_8DIG_error`);
  }

  protected reportTerms(terms: Terms): void {
    const event = { 1: '', 2: 'p1_tyc_click', 3: 'p1_promos_click' }[terms];
    if (event) this.report(event);
  }

  protected continue(): void {
    if (!this.isComplete()) return this.leaveNumber();
    if (!this.chkPPTyC() || this.spinner.isSpinnerShowing()) return;
    this.report('p1_continuar_click');
    void this.check();
  }

  private report(event: string, document = this.document()): void {
    this.authToBeService.setValuesFirebaseService(this.eventName(event), {
      ...userDimensions({ document }, this.address.flow),
      tiempo_carga: this.loadingTime,
    });
  }

  private document(): CustomerDocument {
    return { documentType: this.documentType(), documentNumber: this.documentNumber() };
  }

  private checkDocumentOfAddress(): void {
    const { typeDocument, document } = this.router.parseUrl(this.router.url).queryParams;
    this.documentType.set(typeDocument === 'CE' ? 'CE' : 'DNI');
    this.documentNumber.set(document as string);
    void this.check();
  }

  private async check(): Promise<void> {
    const document = this.document();
    if (
      this.authToBeService.isLocked(this.address, this.reason) ||
      this.authToBeService.isUserLocked({ document })
    )
      return this.sendValuesDocument.emit({ as: 'locked', response: { document } });
    this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
    const check$ = this.isRegistration
      ? this.checkForRegistration(document)
      : this.checkForSignIn(document);
    const result = await firstValueFrom(
      check$.pipe(
        catchError((error: unknown) => this.failure(error, document)),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      ),
      { defaultValue: null },
    );
    if (result) this.sendValuesDocument.emit(result);
  }

  private checkForSignIn(document: CustomerDocument): Observable<DocumentResult> {
    const start = performance.now();
    return this.loginServiceToBe
      .loginDocument({
        documentType: document.documentType,
        userId: document.documentNumber,
        flagValidate: '0',
        password: environment.keys.documentCheckPassword,
      })
      .pipe(
        finalize(() => this.reportLoading(start, 'spinner_p1')),
        switchMap(() => this.registerHttpsService.refreshGeneralParameters()),
        map(() => {
          // a new record: nothing of another customer's recovery may count here
          this.flowState.setState(document);
          return { as: 'accepted', response: { document } };
        }),
      );
  }

  private checkForRegistration(document: CustomerDocument): Observable<DocumentResult> {
    const start = performance.now();
    const isAutomatic = this.validateUserAutomatic();
    return this.registerHttpsService
      .validateUser({ ...document, mailUser: '', validationType: '1' })
      .pipe(
        finalize(() =>
          this.reportLoading(start, isAutomatic ? 'ayuda_spinner_registro' : 'loading_p1_view'),
        ),
        map((user) => {
          if (!user) throw new Error('The reply names no customer.');
          return {
            as: 'accepted',
            response: { ...user, document },
            // without typing, the next step asks for the consent
            ...(!isAutomatic && { consentValue: this.chkPN() ? '1' : '0' }),
          };
        }),
      );
  }

  private failure(error: unknown, document: CustomerDocument): Observable<DocumentResult> {
    if (isHandled(error)) return EMPTY;
    this.observabilityService.recordError(error);
    const prefix = this.isRegistration ? 'MSVU' : 'MSLD';
    const result = refusedOrFailed(REFUSALS[prefix], error, prefix, 'validar_documento');
    return of({ ...result, response: { document } });
  }

  private focusNumber(): void {
    focusField(() => this.numberField().nativeElement);
  }

  private reportLoading(start: number, event: string): void {
    this.loadingTime = performance.now() - start;
    this.report(event);
  }

  private eventName(event: string): string {
    return event === 'ayuda_spinner_registro' ? event : `${this.address.flowWord}_titular_${event}`;
  }
}
