import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Phone } from '../platform/phone';
import { MainRoutes } from './constants/main-routes';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Top pages of the signed-in area: back leads from them to the home. */
const TOP_PAGES = [
  '/extranet/to-play/iframe/to-play',
  '/intranet/discover',
  '/intranet/assistance-traza',
  '/intranet/store',
  '/intranet/recharge',
];

/** What the phone's back button does where a page does not say otherwise. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly phone = inject(Phone);
  private readonly injector = inject(Injector);
  private readonly spinner = inject(ExternalSpinnerService);

  constructor() {
    inject(Platform).backButton.subscribeWithPriority(10, () => void this.back());
  }

  private async back(): Promise<void> {
    const { url } = this.router;
    if (this.spinner.isSpinnerShowing()) return;
    if (TOP_PAGES.includes(url)) await this.nav.navigateRoot(MainRoutes.home);
    else if (url === '/auth/on-boarding') this.phone.exitApp();
    else if (url === `/${MainRoutes.home}`) await this.askToLeave();
    else await this.nav.pop();
  }

  private async askToLeave(): Promise<void> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create({
      header: 'Cerrar la aplicación',
      message: '¿Seguro que quieres cerrar la aplicación?',
      buttons: [
        { text: 'CANCELAR', role: 'cancel' },
        { text: 'SALIR', handler: () => this.phone.exitApp() },
      ],
    });
    await alert.present();
  }
}
