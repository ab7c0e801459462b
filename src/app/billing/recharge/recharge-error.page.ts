import { Component, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { goHome } from '../../core/go-home';
import { Phone } from '../../platform/phone';
import { RechargeService } from '../recharge.service';
import { RechargeAnalyticsService } from './recharge-analytics.service';
import { RechargeComponent } from './recharge.component';

/** Every top-up that fails ends here, with a code that the customer can name to an adviser. */
@Component({
  selector: 'app-recharge-error',
  imports: [IonButton, IonFooter, RechargeComponent],
  template: `
    <app-recharge>
      <div class="mz-result">
        <img src="assets/img/error_perro.png" alt="" />
        <h1 class="mz-display">¡Ups! Algo salió mal</h1>
        <p class="mz-lead">Inténtalo nuevamente</p>
        <p class="mz-lead">{{ codeError() }}</p>
      </div>
      <ion-footer>
        <div class="mz-actions">
          <ion-button (click)="click_reintentar()">{{ retry }}</ion-button>
        </div>
      </ion-footer>
    </app-recharge>
  `,
  styles: `
    :host {
      --ion-background-color: var(--mz-surface);
      background: var(--mz-surface);
    }
  `,
  host: { class: 'ion-page' },
})
export class RechargeErrorComponent implements OnInit {
  private readonly analytics = inject(RechargeAnalyticsService);
  private readonly goHome = goHome();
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
