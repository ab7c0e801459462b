import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { toSlashedDay } from '../../core/date-formats';
import { todayInLima } from '../../core/dates';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { addDays } from '../calendar/suspension-range';
import { namedService } from '../service-label';
import { ScheduledCancellationService } from './scheduled-cancellation.service';

/** Shows the service to cancel and its day, and sends the request. The day in the address is ignored. */
@Component({
  selector: 'app-assistance-request-resumen',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Baja de mi servicio" [backTo]="menu" quiet />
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
              <dd>{{ slashed(today) }}</dd>
            </div>
            <div>
              <dt>Fecha de baja</dt>
              <dd aria-live="polite">{{ wanted()?.selectDate || slashed(tomorrow) }}</dd>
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
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly cancellation = inject(ScheduledCancellationService);

  protected readonly menu = MENU;
  protected readonly service = this.product ? namedService(this.product) : '';
  protected readonly slashed = toSlashedDay;
  protected readonly today = todayInLima();
  protected readonly tomorrow = addDays(this.today, 1);
  protected readonly wanted = toSignal(this.cancellation.wanted.current$);
  protected readonly isConfirmed = signal(false);

  constructor() {
    whileInView(() => {
      if (!this.wanted()) void this.router.navigateByUrl(MENU, { replaceUrl: true });
    });
  }

  protected onNavigateToConfirmation(): void {
    const wanted = this.wanted();
    if (wanted && this.product) this.cancellation.file(wanted, this.product);
  }
}
