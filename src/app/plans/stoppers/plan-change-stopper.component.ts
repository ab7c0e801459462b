import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { IF_PAID, overduePayment } from '../../core/debts/overdue-payment';
import { goHome } from '../../core/go-home';
import { Fact, FactsComponent } from '../../shared/facts/facts.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import type { StopperReason } from './stopper.service';

const requested = (request: string) =>
  `Has solicitado <b>${request}</b> no puedes realizar otra solicitud.`;

const TEXTS: Readonly<Record<StopperReason, readonly [title: string, description: string]>> = {
  error: ['Por ahora no podemos atender tu solicitud', 'Puedes volver a intentar.'],
  pending_suspension: ['Solicitud en proceso', requested('una suspensión de tu servicio,')],
  pending_baja: ['Solicitud en proceso', requested('una baja de tu servicio,')],
  pending_migracion: [
    'Cambio de plan en proceso',
    'Tienes <b>un cambio de plan en proceso</b> cuando finalice podrás realizar uno nuevo.',
  ],
  pending_process: [
    'Solicitud en proceso',
    'Tienes <b>una solicitud en proceso</b> cuando finalice podrás realizar una nueva.',
  ],
  pending_debt: [
    'Tienes una deuda pendiente',
    `Para poder realizar un cambio de plan primero debes cancelar tu recibo pendiente.<br><br>${IF_PAID}`,
  ],
  pending_migracion_cycle: [
    'Aún no puedes hacer un cambio de plan',
    'Tienes <b>un cambio de plan en proceso,</b> cuando finalice podrás realizar uno  nuevo.',
  ],
};

/** Reads the reason from the URL; an unknown one becomes "error". */
export const stopperReason = (type: string): StopperReason =>
  Object.hasOwn(TEXTS, type) ? (type as StopperReason) : 'error';

/** Tells why a plan change cannot go on, and what the customer can do. */
@Component({
  selector: 'app-plan-change-stopper',
  imports: [FactsComponent, HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      [picture]="picture()"
      [heading]="texts()[0]"
      [lines]="[texts()[1], code() && 'Cod: ' + code()]"
      [isRow]="isDebt()"
    >
      <app-header [title]="title()" [backTo]="home" />
      <app-facts [rows]="rows()" />
      <ion-button [fill]="isDebt() ? 'outline' : 'solid'" (click)="leave()">
        Volver al inicio
      </ion-button>
      <ng-container ngProjectAs="ion-button">
        @if (isDebt()) {
          <ion-button (click)="pay()">Pagar deuda</ion-button>
        }
      </ng-container>
    </app-result>
  `,
})
export class PlanChangeStopperComponent {
  /** Title of the header. */
  readonly title = input.required<string>();
  readonly reason = input.required<StopperReason>();
  /** Code of the step that has failed. */
  readonly code = input<string | undefined>('');
  readonly rows = input<readonly Fact[]>([]);
  /** Both emit before the next page opens. */
  readonly leaves = output();
  readonly pays = output();

  private readonly payOverdue = overduePayment();
  private readonly goHome = goHome();

  protected readonly home = MainRoutes.home;
  protected readonly texts = computed(() => TEXTS[this.reason()]);
  protected readonly isDebt = computed(() => this.reason() === 'pending_debt');
  protected readonly picture = computed(() =>
    this.reason() === 'error'
      ? 'assets/quorvandix/generics-pages/white-dog-error.svg'
      : 'assets/icon/ico stopper suspension.svg',
  );

  constructor() {
    onBackKey(() => void this.goHome());
  }

  protected leave(): void {
    this.leaves.emit();
    void this.goHome();
  }

  protected pay(): void {
    this.pays.emit();
    void this.payOverdue();
  }
}
