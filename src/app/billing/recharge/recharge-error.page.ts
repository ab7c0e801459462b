import { Component, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { RechargeAnalyticsService } from './recharge-analytics.service';
import { RechargeService } from './recharge.service';

/** Every top-up that fails ends here, with a code that the customer can name to an adviser. */
@Component({
  selector: 'app-recharge-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/error_perro.png"
      heading="¡Ups! Algo salió mal"
      [lines]="['Inténtalo nuevamente', codeError()]"
    >
      <app-header title="Recarga" [backTo]="home" />
      <ion-button (click)="click_reintentar()">{{ retry }}</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RechargeErrorComponent implements OnInit {
  private readonly analytics = inject(RechargeAnalyticsService);
  private readonly goHome = goHome();
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly codeError = toSignal(inject(RechargeService).getCodeError());
  protected readonly retry = inject(Phone).isAndroid ? 'REINTENTAR' : 'Reintentar';
  private readonly start = performance.now();

  ngOnInit(): void {
    this.analytics.failed(this.codeError(), this.start);
  }

  /** The home takes this page's place: a new top-up starts from there. */
  protected async click_reintentar(): Promise<void> {
    await this.goHome();
  }
}
