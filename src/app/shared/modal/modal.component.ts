import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { environment } from '../../../environments/environment';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { AppModalParams, ModalType, SIGNED_OUT } from '../../core/modal/modal.service';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { Browser } from '../../platform/browser';
import { Phone } from '../../platform/phone';
import { ResultComponent } from '../result/result.component';

const EXIT_TIME = 2000;

/** Full-screen notice that ends a start of the app, or a step. The code that opens it decides what follows. */
@Component({
  selector: 'app-modal',
  imports: [IonButton, ResultComponent],
  templateUrl: './modal.component.html',
  host: { class: 'ion-page mz-plain' },
})
export class ModalComponent implements OnInit {
  readonly type = input.required<ModalType>();
  readonly event = input<AppModalParams['event']>();
  readonly extras = input<AppModalParams['extras']>();

  private readonly modals = inject(ModalController);
  private readonly phone = inject(Phone);
  private readonly browser = inject(Browser);
  private readonly analytics = inject(AnalyticsService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly externalSpinnerSvc = inject(ExternalSpinnerService);
  private isLeaving = false;
  protected readonly ModalType = ModalType;
  protected readonly production = environment.production;

  protected readonly code = computed(() => {
    const extras = this.extras();
    const isShown = this.type() === ModalType.errorWithCode && typeof extras === 'string' && extras;
    return isShown ? `Código de error: ${extras}` : null;
  });

  ngOnInit(): void {
    // the step that failed may still show its spinner
    this.externalSpinnerSvc.hideExternalSpinner$();
    const event = this.event();
    if (event) void this.analytics.report(event);
  }

  protected onClose(): void {
    void this.modals.dismiss();
  }

  protected async logOut(): Promise<void> {
    if (this.isSecondTap()) return;
    await this.authLoginNative2BeService.logout();
    await this.modals.dismiss(undefined, SIGNED_OUT);
  }

  protected async onWeb(): Promise<void> {
    if (this.isSecondTap()) return;
    await this.report('ir a la web zelkoran');
    await this.browser.openInside(links.operatorWeb);
    this.onClose();
  }

  /** The notice stays above the start-up page until the app closes. */
  protected async exitApp(): Promise<void> {
    if (this.isSecondTap()) return;
    await this.report('salir');
    await this.authLoginNative2BeService.logout();
    setTimeout(() => {
      this.modals.dismiss(undefined, SIGNED_OUT).catch(() => undefined); // the back key may have closed it already
      this.phone.exitApp();
    }, EXIT_TIME);
  }

  /** True for a second tap, while the notice is closing already. */
  private isSecondTap(): boolean {
    const { isLeaving } = this;
    this.isLeaving = true;
    return isLeaving;
  }

  private report(label: string): Promise<void> {
    const extras = this.extras();
    const dimension1 = typeof extras === 'object' ? extras?.documentNumber : undefined;
    const dimensions = { dimension1, dimension2: 'null', dimension3: 'null' };
    return this.analytics.report({ gtm: ['inactivos', 'click', label, dimensions] });
  }
}
