import { Component, inject, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { DATA_USE } from '../addresses';

/** Asks which line of the bundle the chart is about. */
@Component({
  selector: 'app-list-jx-phones',
  imports: [CellphonePipe, HeaderComponent, IonContent],
  template: `
    <app-header title="Consumo de datos" [backTo]="back" quiet />
    <ion-content>
      <main class="mz-page">
        @if (lines.length) {
          <div class="mz-card mz-list">
            @for (line of lines; track line.identifier) {
              <button class="mz-row" (click)="selectline(line.identifier)">
                <img class="mz-icon" src="assets/icon/data_consumption.svg" alt="" />
                <b>{{ line.identifier | cellphone }}</b>
                <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
              </button>
            }
          </div>
        } @else {
          <section class="mz-empty">
            <img src="assets/img/empty_sad_phone.svg" alt="" />
            <h2 class="mz-display">Aún no tienes líneas móviles</h2>
            <p class="mz-lead">Aquí verás los datos que usa cada línea móvil de tu plan.</p>
          </section>
        }
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DataUseLinesPage implements OnInit {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  protected readonly back = MainRoutes.assistance;
  protected readonly lines = inject(ProductService).selectedProduct.current?.phonesList ?? [];

  ngOnInit(): void {
    const label = 'consumo de datos - seleccionar linea';
    void this.analytics.report({ gtm: ['pageview', 'view', label] });
  }

  protected selectline(line: string): void {
    void this.analytics.report({ gtm: ['consumo de datos', 'click', line] });
    void this.router.navigate([DATA_USE, 'data-chart', line], { replaceUrl: true });
  }
}
