import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Phone } from '../platform/phone';
import { MainRoutes } from './constants/main-routes';
import { ModalOpenerService } from './modal/modal-opener.service';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Pages of the signed-in area from which back always leads to the home. */
const TOP_PAGES = [
  '/extranet/to-play/iframe/to-play',
  '/intranet/discover',
  '/intranet/store',
  '/intranet/recharge',
];

/** Pages that have no page below them: there the button closes the app. */
const FIRST_PAGES = /^\/(support|offline|maintenance|auth(-tobe)?\/on-boarding$)/;
/** Sign-in pages, from which back leads to the on-boarding. */
const SIGN_IN = /^\/auth-tobe\//;

/** Handles the phone's back button on pages that do not use `onBackKey`. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly phone = inject(Phone);
  private readonly modals = inject(ModalOpenerService);
  private readonly spinner = inject(ExternalSpinnerService);

  constructor() {
    inject(Platform).backButton.subscribeWithPriority(10, () => void this.back());
  }

  private async back(): Promise<void> {
    const { url } = this.router;
    if (this.spinner.isBlocking()) return;
    if (TOP_PAGES.includes(url)) await this.nav.navigateRoot(MainRoutes.home);
    else if (FIRST_PAGES.test(url)) this.phone.exitApp();
    else if (url === `/${MainRoutes.home}`) {
      // not while the home is loading
      if (!this.spinner.isSpinnerShowing()) await this.askToLeave();
    } else if (!(await this.nav.pop()))
      // there is no page below: a link has opened this page, or this page has replaced the former step
      await this.nav.navigateRoot(
        SIGN_IN.test(url) ? MainRoutes.onboarding_tobe : MainRoutes.home,
        {
          animationDirection: 'back',
        },
      );
  }

  private askToLeave(): Promise<HTMLIonAlertElement> {
    return this.modals.ask({
      header: 'Cerrar la aplicación',
      message: '¿Seguro que quieres cerrar la aplicación?',
      buttons: [
        { text: 'CANCELAR', role: 'cancel' },
        { text: 'SALIR', handler: () => this.phone.exitApp() },
      ],
    });
  }
}
