import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { localDay } from '../../core/dates';
import { CalendarGridComponent } from './calendar-grid.component';
import { addDays, monthName } from './suspension-range';

/** Days from today: the first on which a service can go, and the last. */
const [FIRST, LAST] = [7, 29];

/** On which day a service goes. It hands back that day, or nothing. */
@Component({
  selector: 'app-calendario-modal-baja-programada',
  imports: [
    CalendarGridComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
  ],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="end">
          <ion-button fill="clear" aria-label="Cerrar" (click)="close()">
            <img src="assets/icon/close_modal.svg" alt="" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <main class="mz-page">
        <dl aria-live="polite">
          <div>
            <dt>Fecha actual</dt>
            <dd>{{ label(today) }}</dd>
          </div>
          <div>
            <dt>Fecha seleccionada</dt>
            <dd>{{ label(day()) }}</dd>
          </div>
        </dl>
        <app-calendar-grid
          [firstWeekday]="1"
          [min]="first"
          [max]="last"
          [start]="first"
          [looks]="looks"
          (picked)="day.set($event)"
        />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!day()" (click)="confirm()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styleUrl: './calendar-days.scss',
  host: { class: 'mz-plain' },
})
export class CancellationDayComponent {
  private readonly modals = inject(ModalController);

  protected readonly today = addDays(new Date(), 0);
  protected readonly first = addDays(this.today, FIRST);
  protected readonly last = addDays(this.today, LAST);
  protected readonly day = signal<Date | null>(null);
  protected readonly looks = (day: string) =>
    this.day() && localDay(this.day()!) === day ? 'from to' : '';

  /** "5 ene 2025" */
  protected label(day: Date | null): string {
    return day ? `${day.getDate()} ${monthName(day)} ${day.getFullYear()}` : '';
  }

  protected confirm(): void {
    void this.modals.dismiss(this.day());
  }

  protected close(): void {
    void this.modals.dismiss();
  }
}
