import { Component, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Subject } from 'rxjs';
import { FaultPages, stepTo } from '../../assistance/addresses';
import {
  TutorialSlidesComponent,
  TutorialStep,
} from '../../assistance/diagnosis/tutorial-slides.component';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { SpeedTestLinks } from '../../core/constants/links';
import { whileInView } from '../../core/in-view';
import { onePageBack } from '../../core/navigation/one-page-back';
import { Browser } from '../../platform/browser';
import { hasEmbeddedBrowser } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { HOME_NETWORK } from '../hand-off';
import { SpeedTestEnd, speedTestRun } from './speed-test-run';

const FOLDER = 'assets/img/assistance/support/';

const step = (img: string, des: string): TutorialStep => ({
  title: 'Antes de medir la velocidad de tu internet',
  img: `${FOLDER}${img}_support.svg`,
  des,
});

const STEPS: readonly TutorialStep[] = [
  step(
    'PASO_1',
    'Asegúrate de estar conectado a la red <b>Wifi Plus (5G)</b>, esta medición es ideal para tu internet hogar',
  ),
  step(
    'PASO_2',
    '<b>Cierra</b> aplicaciones, páginas web y programas que estén conectados a internet',
  ),
  step(
    'PASO_3B',
    'Recuerda qué la velocidad mínima garantizada es del <b>70% para Fibra Óptica y 52% para HFC</b>',
  ),
];

/** Explains the speed test to the customer. A web site runs it. */
@Component({
  selector: 'app-support-test',
  imports: [IonButton, IonContent, IonFooter, InternalSpinnerComponent, TutorialSlidesComponent],
  template: `
    <ion-content [scrollY]="false">
      @if (isMeasuring()) {
        <app-internal-spinner spinnerText="Espere un momento por favor ..." />
      } @else {
        <app-tutorial-slides [slides]="steps" [index]="active()" (indexChange)="show($event)" />
      }
    </ion-content>
    @if (!isMeasuring()) {
      <ion-footer>
        <div class="mz-actions">
          @if (active() === steps.length - 1) {
            <p class="mz-notice">
              <img class="mz-icon" src="${FOLDER}supportTestSpeed-Wifi.svg" alt="" />
              Recuerda desactivar los datos móviles de tu celular para realizar la medición de tu
              wifi
            </p>
            <ion-button (click)="measure()">Medir velocidad</ion-button>
          } @else {
            <ion-button (click)="next()">Siguiente</ion-button>
          }
        </div>
      </ion-footer>
    }
  `,
  styles: `
    .mz-notice {
      text-align: start;
    }
  `,
})
export class SpeedTestComponent {
  private readonly browser = inject(Browser);
  private readonly onePageBack = onePageBack();
  private readonly analytics = inject(AnalyticsService);
  private readonly stepTo = stepTo();
  private readonly slides = viewChild(TutorialSlidesComponent);
  private readonly asked = new Subject<void>();

  protected readonly steps = STEPS;
  protected readonly active = signal(0);
  protected readonly isMeasuring = signal(false);

  constructor() {
    const { isAndroid } = inject(Phone);
    whileInView(() => {
      this.isMeasuring.set(false);
      this.show(this.active());
      if (!hasEmbeddedBrowser()) return undefined;
      const site = this.browser.openFollowed(SpeedTestLinks.medir_velocidad_internet, {
        closeCaption: 'Regresar',
        barColor: '#0098D2',
        hidden: true,
      });
      // on Android the site loads while the customer still reads
      return speedTestRun(site, this.asked, { loadsAhead: isAndroid }).subscribe(
        (end) => void this.leave(end),
      );
    });
  }

  protected show(index: number): void {
    this.active.set(index);
    this.tell('view', `Paso ${index + 1}`, `p${index + 1}_view`);
  }

  protected next(): void {
    const step = this.active() + 1;
    this.tell('click', `siguiente p${step}`, `siguiente_p${step}_click`);
    this.slides()?.next();
  }

  protected measure(): void {
    if (this.isMeasuring()) return;
    this.tell('click', 'medir velocidad', 'medir_click');
    if (!hasEmbeddedBrowser())
      return void this.browser.openInside(SpeedTestLinks.medir_velocidad_internet);
    this.isMeasuring.set(true);
    this.asked.next();
  }

  private async leave(end: SpeedTestEnd): Promise<void> {
    if (end === 'failed') await this.stepTo(FaultPages.hub, true);
    else if (!(await this.onePageBack())) await this.stepTo(HOME_NETWORK, true);
  }

  private tell(action: string, label: string, event: string): void {
    void this.analytics.report({
      gtm: ['Velocidad de Internet', action, label],
      firebase: `test_velocidad_${event}`,
    });
  }
}
