import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalUtils } from '../core/modal/global-utils';
import { AuthLoginNative2BeService } from '../core/session/auth-login-native2be.service';

/** Signs the customer out, after a question whether to do so. */
@Injectable({ providedIn: 'root' })
export class SignOutService {
  private readonly globalUtils = inject(GlobalUtils);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly analytics = inject(AnalyticsService);
  private asking?: Promise<void>;

  /** Asks and signs out. A second tap joins the first: there is one question. */
  logout(): Promise<void> {
    return (this.asking ??= this.alert().finally(() => (this.asking = undefined)));
  }

  private async alert(): Promise<void> {
    void this.analytics.report({ firebase: 'cerrar_sesion_click' });
    const isSure = await this.globalUtils.confirmationAlert(
      '¿Seguro que quieres cerrar la sesión?',
      {
        second: 'Si, cerrar sesión',
        third: 'Cancelar',
        isLogout: true,
      },
    );
    // reported before the session ends, while it is known who leaves
    void this.analytics.report({
      firebase: isSure ? 'cerrar_sesion_si' : 'cerrar_sesion_cancelar',
    });
    if (isSure) await this.authLoginNative2BeService.logout();
  }
}
