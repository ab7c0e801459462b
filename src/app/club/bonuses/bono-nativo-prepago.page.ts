import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { HeaderComponent } from '../../shared/header/header.component';
import { BonoItem } from '../bonus-records';
import { BeneficioModalService } from './beneficio-modal.service';
import { BonoNativoCardBenefitComponent } from './bono-nativo-card-benefit.component';
import { BonusOffer, REASONS } from './bonus-offer';
import { BonusResultName } from './bonus-results';

/** Offers the gift that a prepaid line collects once a month. */
@Component({
  selector: 'app-bono-nativo-prepago',
  imports: [BonoNativoCardBenefitComponent, HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Beneficios" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page">
        @if (bonuses()) {
          <app-bono-nativo-card-benefit
            title="¡Premiamos tu tiempo con nosotros!"
            subTitle="Elige una de las dos opciones <b>¡gratis!</b>:"
            [imageUrl]="imageUrl()"
            [bonosList]="cards()"
            [showAdditionalData]="!!chosen()"
            (picked)="choose($event)"
          />
          @if (detail().detailDuration; as duration) {
            <p class="mz-lead">
              Estos beneficios tienen una <b>vigencia de {{ duration }}</b>
            </p>
          }
          <button class="mz-link" (click)="bonoBeneficios()">
            Conoce más sobre los beneficios
          </button>
        }
      </main>
    </ion-content>
    @if (bonuses()) {
      <ion-footer>
        <div class="mz-actions">
          <ion-button [disabled]="!chosen()" (click)="goCanBonoPrep()">
            Activar mi beneficio
          </ion-button>
        </div>
      </ion-footer>
    }
  `,
  styles: `
    .mz-lead {
      padding-inline: var(--mz-2);
    }

    .mz-link {
      align-self: start;
      padding-inline: var(--mz-2);
      text-decoration: underline;
    }
  `,
  host: { class: 'ion-page' },
})
export class BonoNativoPrepagoComponent extends BonusOffer {
  private readonly modal = inject(BeneficioModalService);

  protected readonly isPrepaid = true;
  protected readonly resultOfCode = {
    ...REASONS,
    '0': 'prepago-active',
    '2': 'prepago-active',
    '1209': 'prepago-active',
    '1283': 'prepago-stopper/redeemed',
    DATE: 'prepago-stopper/first',
  } as const;

  protected bonoBeneficios(): void {
    void this.analytics.report({
      gtm: ['beneficios', 'click', 'conoce mas sobre los bonos'],
      firebaseBasic: 'beneficios_conoce_p1_click',
    });
    void this.modal.open();
  }

  protected goCanBonoPrep(): void {
    void this.analytics.report({ gtm: ['pageview', 'view', 'spinner 2 beneficios'] });
    this.redeem(null, false);
  }

  /**
   * Picture of a card: data for the first one, calls for the others. Only the chosen one of two cards has a coloured
   * picture.
   */
  protected logo(index: number, isChosen: boolean): string {
    const isBright = isChosen && this.bonuses()?.length === 2;
    const name = index === 0 ? 'datos' : 'llamadas';
    const colour = !isBright ? 'gris' : index === 0 ? 'celeste' : 'naranja';
    return `assets/img/${name}_${colour}.png`;
  }

  protected confirmation({ description }: BonoItem): { page: BonusResultName; name: string } {
    return { page: 'prepago-resumen', name: description ?? '' };
  }
}
