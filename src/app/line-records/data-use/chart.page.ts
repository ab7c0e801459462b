import { Component, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Unsubscribable } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../../shared/header/header.component';
import { DATA_USE } from '../addresses';
import { backFromDataUse } from './back-from-data-use';
import { DataConsumptionService } from './data-consumption.service';
import { MonthBarsComponent } from './month-bars.component';
import { getDates, MonthlyUsageBar, toBar } from './months';

/** Shows how much data a line has used in each of the last six months. */
@Component({
  selector: 'app-chart-data-consumption',
  imports: [HeaderComponent, IonContent, MonthBarsComponent],
  template: `
    <app-header title="Consumo de datos" [backTo]="back" quiet />
    <ion-content>
      <main class="mz-page">
        @if (bars(); as bars) {
          @if (bars.length) {
            <section class="mz-card">
              <h2>Tus consumos mensuales de datos</h2>
              <app-month-bars [bars]="bars" />
            </section>
          } @else {
            <section class="mz-empty">
              <img src="assets/img/empty_sad_phone.svg" alt="" />
              <h2 class="mz-display">Aún no hay consumos</h2>
              <p class="mz-lead">Esta línea no registra consumo de datos en los últimos 6 meses.</p>
            </section>
          }
        }
      </main>
    </ion-content>
  `,
  styles: `
    .mz-card {
      display: grid;
      gap: var(--mz-4);
    }

    .mz-card h2 {
      font: var(--mz-title);
    }
  `,
  host: { class: 'ion-page' },
})
export class DataUseChartPage implements OnInit {
  /** Route parameter: one of the customer's own lines. The route's guard checks that. */
  readonly line = input.required<string>();

  protected readonly back = backFromDataUse();
  private readonly router = inject(Router);
  private readonly dcService = inject(DataConsumptionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader({ hasFooter: true });
  /** Bars of the chart; null until an answer has come. */
  protected readonly bars = signal<readonly MonthlyUsageBar[] | null>(null);

  constructor() {
    whileInView(() => (this.bars() ? undefined : this.loadDataChart()));
  }

  ngOnInit(): void {
    void this.analytics
      .report({
        firebaseFlow: 'grafico_consumo_view',
        gtm: ['pageview', 'view', 'consumo de datos'],
      })
      .then(() => this.analytics.report({ swrve: 'pantalla_asistencia_consumodatos' }));
  }

  private loadDataChart(): Unsubscribable {
    const { start, end } = getDates();
    return this.cover(this.dcService.getDataChartDC(this.line(), start, end)).subscribe({
      next: (counters) => this.bars.set(counters.map(toBar)),
      error: (error: unknown) => {
        if (isHandled(error)) return;
        const label = 'oh no algo sucedió-consumo de datos';
        void this.analytics.report({ gtm: ['trafico de llamadas', 'error', label] });
        void this.router.navigate([DATA_USE, 'data-chart-error'], { replaceUrl: true });
      },
    });
  }
}
