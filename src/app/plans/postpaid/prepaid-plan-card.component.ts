import { Component, computed, input, output } from '@angular/core';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { partOfName } from '../parts/price-name.pipe';
import { dataOf, PrepaidPlanCard } from './prepaid-plan';

const FOLDER = 'assets/icon/svg/migration-pre-post/';

/** Card of a postpaid plan for a prepaid line. The card is grey for a plan that the customer cannot have. */
@Component({
  selector: 'app-prepaid-plan-card',
  imports: [SolesPipe],
  template: `
    @let card = plan();
    <button class="choice" [attr.aria-pressed]="isChosen()" (click)="picked.emit()">
      @if (folds() && card.cardOn) {
        <i class="mz-mark"></i>
      }
      @if (isRecommended()) {
        <span class="mz-badge" data-tone="gift">
          <img class="mz-icon" src="assets/icon/svg/recommended-plan-flame.svg" alt="Recomendado" />
        </span>
      }
      @if (card.genericBenefitDescription) {
        <span class="mz-badge" data-tone="gift">{{ card.genericBenefitDescription }}</span>
      }
      <span class="head">
        <b>{{ card.nameShow }}</b>
        @if (card.price) {
          <span>
            <span class="mz-amount">{{ card.price | soles }}</span>
            al mes
          </span>
        }
      </span>
      @if (!card.cardOn) {
        <span class="note">
          No aplicas para cambiarte a este plan, por favor selecciona otro.
        </span>
      }
    </button>
    @if (isOpen()) {
      <dl>
        <div>
          <dt>
            <img class="mz-icon" [src]="icon('arrow-up-down', 'arrow-up-off')" alt="" />
            Datos {{ data() }}
          </dt>
          <dd>
            Alta velocidad móvil
            @if (abroad(); as abroad) {
              <br />{{ abroad }} Zona América y Europa
            }
          </dd>
        </div>
        <div>
          <dt>
            <img class="mz-icon" [src]="icon('telephone')" alt="" />
            Llamadas ilimitadas
          </dt>
          <dd>en Perú, USA y Canadá</dd>
        </div>
        <div>
          <dt>
            <img class="mz-icon" [src]="icon('message-text')" alt="" />
            Mensajes de texto
          </dt>
          <dd>{{ messages() }} SMS</dd>
        </div>
      </dl>
      @if (card.appIcons?.length || (card.appIcons && namesApps())) {
        <p class="apps">
          <b>Apps Ilimitadas</b>
          <span>
            @for (app of card.appIcons; track app.id) {
              <img
                class="mz-icon"
                [src]="card.cardOn ? app.urlIcon : app.urlIconOff"
                [alt]="app.iconType"
              />
            }
          </span>
          <small>Facebook e Instagram (solo fotos)</small>
        </p>
      }
    }
    @if (folds()) {
      <button class="mz-link toggle" [attr.aria-expanded]="isOpen()" (click)="toggled.emit()">
        {{ isOpen() ? 'Ver menos' : 'Ver detalles' }}
      </button>
    }
  `,
  styleUrls: ['../parts/plan-choice.scss', './prepaid-plan-card.component.scss'],
  host: {
    class: 'mz-card',
    role: 'article',
    '[class.is-chosen]': 'isChosen() && plan().cardOn',
    '[class.is-off]': '!plan().cardOn',
  },
})
export class PrepaidPlanCardComponent {
  readonly plan = input.required<PrepaidPlanCard>();
  readonly isChosen = input(false);
  readonly isRecommended = input(false);
  readonly isOpen = input(true);
  /** True in a list, where the customer chooses a plan and can hide its details. */
  readonly folds = input(true);
  /** True when the card mentions apps even if its list of apps is empty. */
  readonly namesApps = input(false);
  readonly picked = output();
  readonly toggled = output();

  protected readonly data = computed(() => dataOf(this.plan()));
  protected readonly messages = computed(() => {
    const messages = this.plan().moreDetails?.planSms;
    return Number.parseInt(messages ?? '', 10) || 500;
  });
  protected readonly abroad = computed(() => {
    const value = this.plan().internationalData?.value;
    return value && partOfName(value, 'datos');
  });

  protected icon(name: string, off = `${name}-off`): string {
    return `${FOLDER}${this.plan().cardOn ? name : off}.svg`;
  }
}
