import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { SlidesComponent } from '../../../shared/slider/slides.component';
import { RecommendedTitleComponent } from '../../parts/recommended-title.component';
import { MobileOffer } from '../mobile-offer';
import { PlanGiftComponent } from '../parts/plan-gift.component';
import { HOUR_APPS } from '../parts/plan-hours.component';
import { PlanChange } from '../plan-change';

const FLOW = { flow: 'capl movil | recomendada-m1', step: '1' };

/** Shows a few larger plans, side by side, before any list. */
@Component({
  selector: 'app-recommended-plans',
  imports: [
    IonButton,
    IonContent,
    PlanGiftComponent,
    RecommendedTitleComponent,
    SlidesComponent,
    SolesPipe,
  ],
  template: `
    <ion-content>
      <main class="mz-page">
        <app-recommended-title />
        <app-slides [count]="plans().length">
          @for (plan of plans(); track plan.offeringId) {
            <section class="mz-card">
              <app-plan-gift [offer]="plan" />
              <div class="head">
                @if (plan.moreDetails?.cantidadInternet; as gigabytes) {
                  <h3>{{ gigabytes }}<small>GB</small></h3>
                } @else {
                  <h3 class="name">{{ plan.simpleName }}</h3>
                }
                <p>
                  <span class="mz-amount" data-size="large">
                    s/. {{ plan.priceDscto ?? plan.productPriceWithTax }}
                  </span>
                  al mes
                </p>
                @if (plan.dscto) {
                  <p class="regular">
                    Precio regular <s>{{ plan.productPriceWithTax | soles }}</s>
                  </p>
                }
              </div>
              @if (plan.difPositiveMegas > 0) {
                <p class="more">
                  Por S/{{ plan.difAmount.toFixed(0) }} llévate
                  <b>{{ plan.difPositiveMegas }}GB más</b>
                </p>
              }
              @if (plan.social; as social) {
                <div class="hours">
                  <b>¡Tu eliges cómo disfrutar tus GB!</b>
                  @for (app of apps; track app.key) {
                    <p>
                      <img class="mz-icon" [src]="app.picture" alt="" />
                      {{ social[app.key] }} hrs para {{ app.name }}*
                    </p>
                  }
                  <small>*Horas referenciales por el uso de tus datos</small>
                </div>
              }
              <ul>
                <li><img class="mz-icon" [src]="folder + 'social-black.svg'" alt="" />Apps</li>
                <li><img class="mz-icon" [src]="folder + 'phone-black.svg'" alt="" />Llamadas</li>
                @if (plan.smsDescripcion) {
                  <li>
                    <img class="mz-icon" [src]="folder + 'sms-black.svg'" alt="" />
                    {{ plan.smsDescripcion }}
                  </li>
                }
              </ul>
              <div class="mz-actions">
                <ion-button (click)="order(plan)">¡Lo quiero!</ion-button>
                <ion-button fill="clear" (click)="navigateToMorePlans(plan)">
                  Ver más planes
                </ion-button>
              </div>
            </section>
          }
        </app-slides>
      </main>
    </ion-content>
  `,
  styleUrl: './recommended-plans.component.scss',
  host: { '[class.is-single]': 'plans().length === 1' },
})
export class RecommendedPlansComponent {
  private readonly change = inject(PlanChange);
  private readonly analytics = inject(AnalyticsService);

  protected readonly plans = this.change.recommended;
  protected readonly folder = 'assets/quorvandix/capl/mobile/';
  protected readonly apps = HOUR_APPS;

  constructor() {
    this.change.tell('capl_lista_recomendada_m1_view', FLOW);
    void this.analytics.report({ view: 'pantalla capl p1 ' });
  }

  protected order(plan: MobileOffer): void {
    this.click(plan, '¡Lo quiero!', {
      plan_nuevo: `${plan.jumpNumber} | ${plan.planName}`,
      tipo_migracion: 'UP',
      beneficio: plan.bono ? 'si' : 'no',
    });
    this.change.order(plan, 'recommended');
  }

  protected navigateToMorePlans(plan: MobileOffer): void {
    this.click(plan, 'Ver mas planes');
    this.change.showList(false);
  }

  private click(plan: MobileOffer, caption: string, more = {}): void {
    this.change.tell('capl_lista_recomendada_m1_click', {
      ...FLOW,
      element_type: 'boton',
      element_cta: caption,
      ...more,
    });
    void this.analytics.report({ click: [`capl p1 ${caption} ${plan.planName}`, 'OTHER'] });
  }
}
