import { Component, inject, input, OnInit, output } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { ResultComponent } from '../../shared/result/result.component';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { flowAddress } from '../flow-address';
import { AccessAttemptRecord, AuthUserData } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

/** Says that the document has no account, or no products for one, and offers other ways to sign in or register. */
@Component({
  selector: 'app-whithout-contracted-services-or-non-registered-account',
  imports: [BackBarComponent, IonButton, ResultComponent],
  templateUrl: './non-registered-account.component.html',
  styles: `
    ul {
      display: grid;
      gap: var(--mz-2);
      padding-inline-start: var(--mz-5);
      list-style: disc;
      text-align: start;
    }
  `,
})
export class NonRegisteredAccountComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  readonly validateUserAutomatic = input(false);
  /** Leads back to the flow. The record holds the step at which it goes on. */
  readonly tryAgainAction = output<AccessAttemptRecord | null>();

  private readonly router = inject(Router);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly flow = flowAddress(this.router).flow;
  protected readonly isLogin = this.flow === 'login';

  ngOnInit(): void {
    if (this.isLogin) this.report('login_titular_ayuda_view');
    else this.report('ups_titular_nuevo_view', 'ayuda_stopper_doc_no_registra_prod');
  }

  protected tryAgain(event = 'titular_nuevo_volver_click'): void {
    this.report(event, 'ayuda_no_registro_volver');
    this.tryAgainAction.emit(
      this.authToBeService.attempts(this.flow, 'owner', 'noProduct').current,
    );
  }

  protected redirectUserMobile(): void {
    this.report(this.isLogin ? 'ayuda_flujo_movil_click' : 'ayuda_no_registra_hogar_ir_movil');
    // the flow for users of a line starts at the phone number, even if it was stopped at a later step before
    this.authToBeService.updateStepWhenValidatingCaptcha('user', this.flow, 1);
    this.open(`${this.flow}/user`);
  }

  protected redirectOwnerRegister(): void {
    this.report('ayuda_crear_cuenta_click');
    const { documentType: typeDocument, documentNumber: document } = this.dataUser().document!;
    this.open('register/owner', { typeDocument, document });
  }

  private open(page: string, queryParams = {}): void {
    void this.router.navigate([`${authRoutes.login}/${page}`], {
      queryParams: { stepOrigin: 1, ...queryParams },
      replaceUrl: true,
    });
  }

  /** Reports an event. `automatic`: its name in a registration that the sign-in has opened. */
  private report(event: string, automatic = event): void {
    const name = this.validateUserAutomatic() ? automatic : event;
    const prefix = this.isLogin || this.validateUserAutomatic() ? '' : 'registro_';
    this.authToBeService.setValuesFirebaseService(
      `${prefix}${name}`,
      userDimensions(this.dataUser(), this.flow),
    );
  }
}
