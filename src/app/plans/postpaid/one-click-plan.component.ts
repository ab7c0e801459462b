import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TermsService } from '../../core/terms.service';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { PlanHoursComponent } from '../mobile/parts/plan-hours.component';
import { ChosenPlanService } from './chosen-plan.service';
import { dataOf, PrepaidPlanCard } from './prepaid-plan';

/** Offers the recommended plan. Once the customer has accepted the terms, one tap orders the plan. */
@Component({
  selector: 'app-one-click-plan',
  imports: [IonButton, IonContent, IonFooter, PlanHoursComponent, SolesPipe, TermsBoxComponent],
  template: `
    <ion-content>
      <main class="mz-page">
        @if (plan(); as plan) {
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
            <span>
              @if (plan.recharge; as recharge) {
                Tu recarga promedio
                <b>S/ {{ topUp(recharge.value) }} /mes</b><br />
                Megas limitados por pocos días
              } @else {
                Con Prepago tienes megas limitados por pocos días
              }
            </span>
          </p>
          <h2 class="mz-display">Vive la libertad de ser Postpago con tu mismo chip y número.</h2>
          <section class="mz-card">
            @if (plan.moreDetails) {
              <span class="mz-badge" data-tone="gift">
                <img
                  class="mz-icon"
                  src="assets/icon/svg/recommended-plan-flame.svg"
                  alt="Recomendado"
                />
              </span>
            }
            @if (plan.genericBenefitDescription) {
              <span class="mz-badge" data-tone="gift">{{ plan.genericBenefitDescription }}</span>
            }
            <p class="head">
              <b>{{ plan.nameShow }}</b>
              <span>
                <span class="mz-amount">{{ plan.price | soles }}</span> /mes
              </span>
            </p>
            @if (data(plan); as data) {
              <p>
                <b>{{ data }}</b> de internet
              </p>
            }
            <app-plan-hours [hours]="plan.social" [data]="data(plan)" />
            <p>Apps ilimitadas, llamadas y SMS</p>
            @if (!plan.cardOn) {
              <p class="mz-notice" data-tone="soon">
                No aplicas para cambiarte a este plan, por favor selecciona otro.
              </p>
            }
          </section>
          <app-terms-box
            [isAccepted]="!!acceptedAt()"
            (ticked)="openTerms(plan)"
            (opened)="openTerms(plan)"
          />
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!acceptedAt() || !plan()?.cardOn" (click)="buy()">
          ¡Quiero este plan!
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--mz-2);
      justify-items: start;
    }

    .head {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: var(--mz-3);
      width: 100%;
    }

    .head b {
      font: var(--mz-title);
    }
  `,
})
export class OneClickPlanComponent {
  readonly plan = input<PrepaidPlanCard>();
  /** Emits the time at which the terms were accepted, to order the plan. */
  readonly wanted = output<string>();

  private readonly router = inject(Router);
  private readonly terms = inject(TermsService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly destroyRef = inject(DestroyRef);

  /** Time at which the terms were accepted; only their page sets it. */
  protected readonly acceptedAt = signal('');
  protected readonly data = dataOf;

  protected topUp(value: string): string {
    return (Number(value) || 0).toFixed(2);
  }

  protected openTerms(plan: PrepaidPlanCard): void {
    this.chosenPlan.choose(plan); // the page of terms tells analytics which plan they are for
    this.terms
      .ask()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isAccepted, at }) => this.acceptedAt.set(isAccepted ? at : ''));
    void this.router.navigateByUrl('/extranet/assistance-request-contract/migration2');
  }

  protected buy(): void {
    if (this.acceptedAt()) this.wanted.emit(this.acceptedAt());
  }
}
