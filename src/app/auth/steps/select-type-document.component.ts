import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { finalize, switchMap, takeUntil } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { errorCode, isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { BlockCopyPasteDirective } from '../../shared/inputs/block-copy-paste.directive';
import { AuthToBeService } from '../auth-to-be.service';
import { stripSeparators } from '../contact-text';
import { FlowStateStore } from '../flow-state.store';
import { LoginServiceToBe } from '../login-to-be.service';
import { RegisterHttpsService } from '../register-https.service';
import { AuthStepResult, CustomerDocument } from '../sign-in-records';

const LENGTHS = { DNI: { min: 8, max: 8 }, CE: { min: 8, max: 22 } } as const;

/** The customer says which document is theirs; the gateway says whether it has an account. */
@Component({
  selector: 'app-select-type-document',
  imports: [BlockCopyPasteDirective, IonButton, IonContent, IonFooter],
  templateUrl: './select-type-document.component.html',
  styleUrl: './select-type-document.component.scss',
})
export class SelectTypeDocumentComponent {
  readonly sendValuesDocument = output<AuthStepResult>();

  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly flowState = inject(FlowStateStore);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly left = pageLeft();
  private readonly numberField = viewChild.required<ElementRef<HTMLInputElement>>('number');

  protected readonly types = ['DNI', 'CE'] as const;
  protected readonly documentType = signal<CustomerDocument['documentType']>('DNI');
  protected readonly documentNumber = signal('');
  protected readonly lengths = computed(() => LENGTHS[this.documentType()]);
  protected readonly isComplete = computed(
    () => this.documentNumber().length >= this.lengths().min,
  );
  /** Only after the field was left: nobody is told off while typing. */
  protected readonly isWrong = signal(false);

  constructor() {
    this.report('p1_datos_view', false);
    afterNextRender(() => this.focusNumber());
  }

  protected chooseType(type: string): void {
    this.documentType.set(type as CustomerDocument['documentType']);
    this.documentNumber.set('');
    this.isWrong.set(false);
    this.focusNumber();
  }

  /** Separators disappear as they are typed. */
  protected typeNumber(field: HTMLInputElement): void {
    field.value = stripSeparators(field.value);
    this.documentNumber.set(field.value);
    if (this.isComplete() || !field.value) this.isWrong.set(false);
  }

  protected leaveNumber(): void {
    if (!this.documentNumber() || this.isComplete()) return;
    this.isWrong.set(true);
    this.report(`p1_${this.documentType()}_8DIG_error`);
  }

  protected continue(): void {
    if (!this.isComplete()) return this.leaveNumber();
    this.report('p1_continuar_click');
    const document = {
      documentType: this.documentType(),
      documentNumber: this.documentNumber(),
    };
    const start = performance.now();
    this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
    this.loginServiceToBe
      .loginDocument({
        documentType: document.documentType,
        userId: document.documentNumber,
        flagValidate: '0',
        password: environment.documentCheckPassword,
      })
      .pipe(
        finalize(() => this.report('spinner_p1', true, performance.now() - start)),
        switchMap(() => this.registerHttpsService.refreshGeneralParameters()),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: () => {
          // a new record: nothing of another customer's recovery may count here
          this.flowState.setState(document);
          this.sendValuesDocument.emit({ status: 200, response: { document } });
        },
        error: (error: unknown) => this.fail(error, document),
      });
  }

  private fail(error: unknown, document: CustomerDocument): void {
    if (isHandled(error)) return;
    this.observabilityService.recordError(error);
    this.sendValuesDocument.emit({
      status: (error as { status?: number }).status,
      response: { document },
      origen: 'validar_documento',
      codigo_error: errorCode('MSLD', error),
    });
  }

  private focusNumber(): void {
    // the page may still be sliding in
    setTimeout(() => this.numberField().nativeElement.focus(), 200);
  }

  private report(event: string, hasDimension = true, tiempo_carga?: number): void {
    this.authToBeService.setValuesFirebaseService(`login_titular_${event}`, {
      hasDimension,
      documento: this.documentNumber(),
      tipo_documento: this.documentType(),
      tipo_login: 'titular',
      tiempo_carga,
    });
  }
}
