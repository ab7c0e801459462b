import { Component, computed, inject, input, OnInit, output } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { ResultComponent } from '../../shared/result/result.component';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { AccessAttemptRecord, AuthStep, AuthUserData } from '../sign-in-records';

interface Refused {
  description: string;
  buttonPrimary: string;
  buttonSecundary: string;
  resumeToStep: AuthStep;
}

const TEXTS: Readonly<Record<'document' | 'email', Refused>> = {
  document: {
    description: 'Al realizar tu registro con el',
    buttonPrimary: 'Entendido',
    buttonSecundary: 'Corregir el documento',
    resumeToStep: { stepRegister: 'step-1-selec-tipo-doc' },
  },
  email: {
    description: 'Por el momento no puede usar el correo',
    buttonPrimary: 'Volver al inicio',
    buttonSecundary: 'Intentar con otro correo',
    resumeToStep: { stepRegister: 'step-2-validate-email' },
  },
};

/** Says that the gateway refuses this document or address for a registration. */
@Component({
  selector: 'app-lock-screen-blacklist',
  imports: [BackBarComponent, IonButton, ResultComponent],
  template: `
    <app-result picture="assets/img/auth-tobe/black-list-alert.svg" heading="Hay un inconveniente">
      <app-back-bar (back)="handleTryAgain()" />
      <p class="mz-lead">
        {{ textOptionView().description }}<br /><b>{{ refused() }}</b>
      </p>
      <p class="mz-lead">Intenta registrarte más tarde</p>
      <ion-button (click)="handleBackToTop()">{{ textOptionView().buttonPrimary }}</ion-button>
      <ion-button fill="outline" (click)="handleTryAgain()">
        {{ textOptionView().buttonSecundary }}
      </ion-button>
    </app-result>
  `,
})
export class LockScreenBlacklistComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  readonly typeBlackList = input.required<'document' | 'email'>();
  /** Name of the flow in analytics. */
  readonly flowIncome = input.required<string>();
  readonly tryAgainAction = output<Pick<AccessAttemptRecord, 'resumeToStep'>>();

  private readonly router = inject(Router);
  private readonly authToBeService = inject(AuthToBeService);
  protected readonly textOptionView = computed(() => TEXTS[this.typeBlackList()]);
  protected readonly refused = computed(() => {
    const { document, email } = this.dataUser();
    return this.typeBlackList() === 'email'
      ? email
      : `${document?.documentType} ${document?.documentNumber}`;
  });

  ngOnInit(): void {
    this.report('view');
  }

  protected handleBackToTop(): void {
    this.report('entendido');
    void this.router.navigateByUrl(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  protected handleTryAgain(): void {
    this.report('corregir');
    this.tryAgainAction.emit({ resumeToStep: this.textOptionView().resumeToStep });
  }

  private report(event: string): void {
    const { document, email } = this.dataUser();
    this.authToBeService.setValuesFirebaseService(`${this.flowIncome()}_blacklist_${event}`, {
      hasDimension: true,
      documento: document?.documentNumber,
      tipo_documento: document?.documentType,
      correo: email,
    });
  }
}
