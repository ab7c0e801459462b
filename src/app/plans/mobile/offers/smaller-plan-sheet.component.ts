import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { setFlowName, setNamePlanNuevo } from '../../parts/mobile-plan-events.service';
import { MobileOffer } from '../mobile-offer';
import type { PlanChange } from '../plan-change';

/** Warns of the disadvantages of a smaller plan. It closes with true when the customer goes on. */
@Component({
  selector: 'app-smaller-plan-sheet',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="dismiss('closed')">
        <img class="mz-icon" src="assets/auth-tobe/close.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/icon/ico stopper suspension.svg" alt="" />
        @if (selectedOffer()) {
          <h2 class="mz-display">¿Estás seguro que quieres cambiarte a un plan menor?</h2>
        } @else {
          <h2 class="mz-display">
            Estas a punto de ver planes con menos GB y beneficios. ¿Estás seguro?
          </h2>
        }
        <p class="mz-lead">
          Al migrar a un plan menor <b>perderás todos tus bonos y descuentos.</b>
        </p>
      </div>
      <div class="mz-actions">
        <ion-button (click)="accept()">
          {{ selectedOffer() ? 'Cambiar a un plan menor' : 'Sí, estoy seguro' }}
        </ion-button>
        <ion-button fill="outline" (click)="dismiss('no acepto')">
          {{ selectedOffer() ? 'Volver al inicio' : 'Regresar' }}
        </ion-button>
      </div>
    </div>
  `,
})
export class SmallerPlanSheetComponent implements OnInit {
  /** Plan that is about to be ordered; without one, the smaller plans are about to show. */
  readonly selectedOffer = input<MobileOffer | null>(null);
  readonly change = input.required<PlanChange>();

  private readonly modals = inject(ModalController);
  private readonly analytics = inject(AnalyticsService);

  ngOnInit(): void {
    this.report('view');
    void this.analytics.report({ view: `PopUp confirmacion ${this.change().typeOffer()}` });
  }

  protected accept(): void {
    void this.modals.dismiss(true);
    this.click('acepto', this.selectedOffer() ? 'Cambiar a un plan menor' : 'Si estoy seguro');
  }

  protected dismiss(how: 'closed' | 'no acepto'): void {
    void this.modals.dismiss();
    this.click(how, 'Regresar');
  }

  private click(how: string, caption: string): void {
    this.report('click', { element_type: 'boton', element_cta: caption });
    const name = `PopUp confirmacion ${how} ${this.change().typeOffer()}`;
    void this.analytics.report({ click: [name, 'BUTTON'] });
  }

  private report(end: 'view' | 'click', more = {}): void {
    const offer = this.selectedOffer();
    const parameters = offer
      ? {
          flow: `capl movil | ${setFlowName({ ...offer, moment: 3 })}`,
          step: '1.2.1.1',
          bono: offer.bono ? 'si' : 'no',
          plan_nuevo: setNamePlanNuevo(offer),
          tipo_migracion: offer.typePlan,
          mensaje: '¿Estas seguro qué quieres cambiarte a un plan menor?',
        }
      : {
          flow: 'capl movil | elegible-m2',
          step: '1.1.1',
          mensaje: 'Estas a punto de ver planes con menos GB y beneficios. ¿Estás seguro?',
        };
    this.change().tell(`capl_retencion_${end}`, { ...parameters, ...more });
  }
}
