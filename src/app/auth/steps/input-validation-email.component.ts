import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { finalize, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { focusField } from '../../core/focus-steps';
import { pageLeft } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { keyboardShown } from '../../platform/keyboard';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { AuthToBeService } from '../auth-to-be.service';
import { refusedOrFailed } from '../failed-call';
import { flowAddress } from '../flow-address';
import { RegisterHttpsService } from '../register-https.service';
import { AuthUserData, EmailResult } from '../sign-in-records';
import { ConsentsComponent } from '../terms/consents.component';
import type { Terms } from '../terms/user-terms-screen.component';

const FORMAT = /^[a-zA-Z0-9*._%+-]+@[a-z0-9.-]+\.[a-z]{2,4}$/;
const HIDDEN = '****';
const REFUSALS = { '400 202': 'registeredEmail', '400': 'blackListEmail' } as const;

const EVENTS = {
  /** For a registration that the sign-in has opened with the document. */
  automatic: {
    view: 'reg_log_p2_correo_view',
    invalid: 'reg_log_p2_correo_invalido',
    click: 'reg_log_p2_continuar_click',
    ended: '',
  },
  register: {
    view: 'registro_titular_p2_correo_view',
    invalid: 'registro_titular_p2_mail_invalid_error',
    click: 'registro_titular_p2_continuar_click',
    ended: 'registro_loading_correo_reg_view',
  },
  change: {
    view: 'cambio_correo_p1_ingresar_view',
    invalid: 'cambio_correo_p1_invalido_error',
    click: 'cambio_correo_p1_guardar_click',
    ended: 'cambio_correo_spinner_p1_view',
  },
};

/** Asks for an e-mail address, which the gateway checks for the customer's document. */
@Component({
  selector: 'app-input-validation-email',
  imports: [ConsentsComponent, InputPatternDirective, IonButton, IonContent, IonFooter],
  templateUrl: './input-validation-email.component.html',
  styleUrl: './input-validation-email.component.scss',
})
export class InputValidationEmailComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  /** Current address of a customer who wants to change it. */
  readonly email = input('');
  readonly validateUserAutomatic = input(false);
  /** Consent to offers. The page keeps it, because the customer may come back to this step. */
  readonly chkPN = model(true);
  readonly sendValueEmail = output<EmailResult>();

  private readonly authToBeService = inject(AuthToBeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly left = pageLeft();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private loadingTime = 0;

  protected readonly isRegister = flowAddress(inject(Router)).flow === 'register';
  protected readonly isTyping = keyboardShown();
  private readonly masked = computed(() => this.email().replace(/^(.{0,4}).*@/, `$1${HIDDEN}@`));
  protected readonly address = linkedSignal(() => this.masked());
  private readonly isCurrent = computed(() => this.address() === this.masked());
  /**
   * True for an address that can be sent. Asterisks are allowed only in the unchanged text, which stands for the
   * current address.
   */
  protected readonly isValid = computed(
    () => FORMAT.test(this.address()) && (this.isCurrent() || !this.address().includes(HIDDEN)),
  );
  /** True once the field was left with a mistake: while the customer types, no error shows. */
  protected readonly inputStatus = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly chkPPTyC = signal(true);
  private readonly events = computed(
    () =>
      EVENTS[this.validateUserAutomatic() ? 'automatic' : this.isRegister ? 'register' : 'change'],
  );

  constructor() {
    afterNextRender(() => focusField(() => this.field().nativeElement));
  }

  ngOnInit(): void {
    this.report(this.events().view);
  }

  protected type(address: string): void {
    this.address.set(address);
    if (!address || this.isValid()) this.inputStatus.set(false);
  }

  protected leave(): void {
    if (!this.address() || this.isValid()) return;
    this.inputStatus.set(true);
    this.report(this.events().invalid);
  }

  protected reportTerms(terms: Terms): void {
    this.report({ 1: '', 2: 'reg_log_p2_tyc_click', 3: 'reg_log_p2_promos_click' }[terms]);
  }

  protected validateEmail(): void {
    if (!this.isValid() || !this.chkPPTyC() || this.isLoading()) return this.leave();
    this.report(this.events().click);
    const email = this.isCurrent() ? this.email() : this.address();
    const start = performance.now();
    this.isLoading.set(true);
    if (!this.isRegister) this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
    this.registerHttpsService
      .validateUser({ ...this.dataUser().document!, mailUser: email, validationType: '2' })
      .pipe(
        takeUntil(this.left),
        finalize(() => {
          this.isLoading.set(false);
          if (!this.isRegister) this.spinner.hideExternalSpinner$();
          this.loadingTime = performance.now() - start;
          this.report(this.events().ended);
        }),
      )
      .subscribe({
        next: () => this.sendValueEmail.emit({ as: 'accepted', email, ...this.consent() }),
        error: (error: unknown) => this.fail(error, email),
      });
  }

  private fail(error: unknown, email: string): void {
    if (isHandled(error)) return;
    this.observabilityService.recordError(error);
    this.sendValueEmail.emit({
      ...refusedOrFailed(REFUSALS, error, 'MSVU', 'validar_correo'),
      email,
      ...this.consent(), // kept for the next address: the boxes do not show again
    });
  }

  private consent(): Pick<EmailResult, 'consentValue'> {
    return this.validateUserAutomatic() ? { consentValue: this.chkPN() ? '1' : '0' } : {};
  }

  private report(event: string): void {
    if (!event) return;
    const { document, phoneNumber } = this.dataUser();
    this.authToBeService.setValuesFirebaseService(event, {
      hasDimension: true,
      documento: document?.documentNumber,
      tipo_documento: document?.documentType,
      numero_cliente: !this.isRegister && phoneNumber,
      tipo_registro: this.isRegister && 'titular',
      correo: this.address(),
      tiempo_carga: this.loadingTime,
    });
  }
}
