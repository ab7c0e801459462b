import { Component, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { ResultComponent } from '../../shared/result/result.component';
import { AuthToBeService } from '../auth-to-be.service';
import { flowAddress } from '../flow-address';
import { AuthUserData, FailedCall } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

/** Says that a call of the flow has failed, with a code that helps an adviser. */
@Component({
  selector: 'app-unexpected-error-screen',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      [heading]="infoError()?.isUnsure ? 'Tu cuenta podría estar lista' : '¡Oh no, algo sucedió!'"
      [lines]="[
        infoError()?.isUnsure ? 'Antes de crearla otra vez, intenta iniciar sesión' : '',
        'Código de error: ' + infoError()?.codigo_error,
      ]"
    >
      <ion-button (click)="toOnBoarding()">Volver al inicio</ion-button>
    </app-result>
  `,
})
export class UnexpectedErrorScreenComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  readonly infoError = input<FailedCall | null>();
  readonly validateUserAutomatic = input(false);

  private readonly authToBeService = inject(AuthToBeService);
  private readonly router = inject(Router);
  private readonly address = flowAddress(this.router);

  ngOnInit(): void {
    this.report('error_inesperado_view');
  }

  protected toOnBoarding(): void {
    this.report('error_inesperado_volver_click');
    void this.router.navigateByUrl(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  private report(event: string): void {
    const prefix = this.validateUserAutomatic() ? 'reg_log' : this.address.flowWord;
    this.authToBeService.setValuesFirebaseService(`${prefix}_${event}`, {
      ...userDimensions(this.dataUser(), this.address.flow),
      origen: this.infoError()?.origen,
      error_descripcion: this.infoError()?.codigo_error,
    });
  }
}
