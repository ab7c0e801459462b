import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { backTo } from '../../assistance/back-to';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { HOME_NETWORK } from '../hand-off';
import { portWarning } from './nateo-puerto-modal.component';

const FOLDER = 'assets/quorvandix/autogestion-hogar/roter-deco/';

/** Menu for customers who play online. */
@Component({
  selector: 'app-gamming',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Gamming" [backTo]="back" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-card mz-list">
          <button class="mz-row" (click)="openPorts()">
            <img class="mz-icon" src="${FOLDER}autogestion-reiniciar-router.svg" alt="" />
            <b>Neteo de puertos</b>
            <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
          </button>
          <button class="mz-row" disabled>
            <img class="mz-icon" src="${FOLDER}autogestion-reset-factory.svg" alt="" />
            <span><b>Priorización de dispositivos</b><small>(Próximamente)</small></span>
          </button>
        </div>
      </main>
    </ion-content>
  `,
  styles: `
    button:disabled {
      cursor: default;

      img {
        opacity: 0.5;
      }

      b {
        color: var(--mz-text-soft);
      }
    }
  `,
  host: { class: 'ion-page' },
})
export class GammingPage {
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly warn = portWarning();
  protected readonly back = backTo(HOME_NETWORK);

  constructor() {
    this.tagFirebase.setFirebaseAnalytics('home_nateo_puertos');
  }

  protected openPorts(): void {
    this.tagFirebase.setFirebaseAnalytics('home_nateo_puertos_click');
    void this.warn();
  }
}
