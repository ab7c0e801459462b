import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { toSlashedDay } from '../../core/date-formats';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { orderUnderWay } from '../../orders/order-under-way';
import { HeaderComponent } from '../../shared/header/header.component';
import { addDays } from '../calendar/suspension-range';
import { MENU } from '../request-routes';
import { namedService } from '../service-label';
import { ScheduledCancellationService } from './scheduled-cancellation.service';

/** Which service goes, and when. What the address says of the day counts for nothing. */
@Component({
  selector: 'app-assistance-request-resumen',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header
      [type]="7"
      title="Baja de mi servicio"
      [showBack]="true"
      [showBtn]="true"
      [backButton2]="menu"
    />
    <ion-content>
      @if (wanted()) {
        <main class="mz-page">
          <dl class="mz-card mz-facts">
            <div>
              <dt>Servicio a dar de baja</dt>
              <dd>{{ service }}</dd>
            </div>
            <div>
              <dt>Fecha de solicitud</dt>
              <dd>{{ today }}</dd>
            </div>
            <div>
              <dt>Fecha de baja</dt>
              <dd aria-live="polite">{{ wanted()?.selectDate || tomorrow }}</dd>
            </div>
          </dl>
          <button class="mz-link" (click)="cancellation.chooseDay()">Elegir otra fecha</button>
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/icon/svg/traza/icon_alert_warning.svg" alt="" />
            <span>
              Tu servicio se dará de baja en 24 horas de la fecha que seleccionaste y no podrás
              cancelar tu solicitud.
            </span>
          </p>
          <label class="mz-card">
            <input
              #box
              type="checkbox"
              [checked]="isConfirmed()"
              (change)="isConfirmed.set(box.checked)"
            />
            Confirmo que deseo dar de baja mi servicio
          </label>
        </main>
      }
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isConfirmed()" (click)="onNavigateToConfirmation()">
          Continuar
        </ion-button>
      </div>
    </ion-footer>
  `,
  styleUrl: '../summary/summary.page.scss',
  host: { class: 'ion-page' },
})
export class ScheduledCancellationPage {
  private readonly router = inject(Router);
  private readonly underWay = orderUnderWay();
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly cancellation = inject(ScheduledCancellationService);

  protected readonly menu = MENU;
  protected readonly service = this.product ? namedService(this.product) : '';
  protected readonly today = toSlashedDay(new Date());
  protected readonly tomorrow = toSlashedDay(addDays(new Date(), 1));
  private readonly current = toSignal(this.cancellation.wanted.current$);
  protected readonly wanted = computed(() => this.current() ?? null);
  protected readonly isConfirmed = signal(false);

  constructor() {
    whileInView(() => {
      if (!this.wanted()) void this.router.navigateByUrl(MENU, { replaceUrl: true });
      return undefined;
    });
  }

  protected onNavigateToConfirmation(): void {
    const wanted = this.wanted();
    if (wanted && this.product) this.cancellation.file(wanted, this.product, this.underWay);
  }
}
