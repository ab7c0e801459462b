import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { LoginServiceToBe } from '../login-to-be.service';
import { RegisterHttpsService, RegisterRequest } from '../register-https.service';

/** Milliseconds for which the success shows. */
const SUCCESS_SHOWN = 4260;

/** Opens the account and signs in. It runs in a service, because it must end even when the customer leaves the page. */
@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly startUp = inject(StartUpService);

  /** Opens the account, and signs in at once or after the page has shown the success. */
  async registerUser(request: RegisterRequest, showsSuccess: boolean): Promise<void> {
    const open = () => this.registerHttpsService.register(request);
    const reply = await firstValueFrom(
      this.loginServiceToBe.withNewPassword(open, request, request.password),
    );
    if (!showsSuccess) return this.authLoginNative2BeService.signIn(reply.jwt);
    await this.authLoginNative2BeService.storeJWT(reply.jwt);
    setTimeout(() => void this.signInLater(), SUCCESS_SHOWN);
  }

  private async signInLater(): Promise<void> {
    // the account exists even when this fails: the start-up page then offers to sign in
    await this.authLoginNative2BeService.decodeJWTAndSetInfoUser().catch(() => this.startUp.open());
  }
}
