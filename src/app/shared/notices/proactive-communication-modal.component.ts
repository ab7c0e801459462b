import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { ProactiveNotice } from '../../core/modal/modal.service';

interface Words {
  title: string;
  /** The number of the line or service shows between `before` and `after`. */
  before: string;
  after: string;
  isPlanned?: true;
}

const WORDS: Readonly<Record<ProactiveNotice['category'], Words>> = {
  CCEE: {
    title: 'Corte de energia en tu zona',
    before: 'La empresa eléctrica anuncia un corte de energía que podría afectar tu servicio',
    after: '.Por favor, tener en cuenta la fecha y hora programados.',
    isPlanned: true,
  },
  TTPP: {
    title: 'Mejoras en tu servicio',
    before:
      'Para mejorar tu experiencia de navegación, hemos programado mejoras en nuestra infraestructura que podrían afectar tu servicio',
    after: '.Por favor, tener en cuenta la fecha y hora programados. Gracias por tu comprension.',
    isPlanned: true,
  },
  AAMM: {
    title: 'Averia en tu servicio',
    before: 'Hemos identificado que tu servicio',
    after:
      'podria presentar intermitencia por una averia detectada en tu zona, nuestros tecnicos se encuentran trabajando para solucionarlo.',
  },
};

/** Informs about a power cut, planned works or a fault nearby, before the customer looks for a cause. */
@Component({
  selector: 'app-proactive-communication-modal',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <img src="assets/img/m_onboarding.svg" width="48" height="48" alt="" />
      <!-- a category that the app does not know has no words -->
      @if (words(); as words) {
        <h2 class="mz-display">{{ words.title }}</h2>
        <p class="mz-lead">
          {{ words.before }} <b>{{ notice().id }}</b> {{ words.after }}
        </p>
        @if (words.isPlanned) {
          <p class="mz-lead">
            Fecha: <b>{{ date() }}</b>
            @if (notice().hour1 && notice().hour2) {
              <br />
              Hora: desde las <b>{{ notice().hour1 }}</b> hasta las <b>{{ notice().hour2 }}</b>
            }
          </p>
        }
      }
      <div class="mz-actions">
        <ion-button (click)="modals.dismiss()">Entiendo</ion-button>
      </div>
    </div>
  `,
  styles: `
    b {
      color: var(--mz-text);
      white-space: nowrap;
    }
  `,
})
export class ProactiveCommunicationModalComponent {
  readonly notice = input.required<ProactiveNotice>();

  protected readonly modals = inject(ModalController);
  protected readonly words = computed((): Words | undefined => WORDS[this.notice().category]);
  protected readonly date = computed(() => this.notice().date?.split('-').reverse().join('-'));
}
