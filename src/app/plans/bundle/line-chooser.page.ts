import { Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { currentPlan } from '../home/list/current-plan';
import { inMbps } from '../home/offer-texts';
import { BundleEvents } from './bundle-events.service';
import { lineGroups, lineNames } from './line-groups';

/** Lets the customer choose which of a bundle's mobile lines stays in it: the new plan has no room for all. */
@Component({
  selector: 'app-line-chooser-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SolesPipe],
  template: `
    <app-header title="Cambiar mi plan" [below]="home" reported />
    <ion-content>
      <main class="mz-page">
        @if (current; as current) {
          <section class="mz-card mz-row" aria-label="Plan Actual">
            <img class="mz-icon" data-size="tile" src="assets/icon/svg/ico JX 100.svg" alt="" />
            <span>
              <small>Plan Actual</small>
              <b>{{ current.namePlan }}</b>
            </span>
            <span>
              @if (speed) {
                <small>{{ speed }}</small>
              }
              @if (current.productPrice) {
                <span class="mz-amount">{{ current.productPrice | soles }}</span>
                /mes
              }
            </span>
          </section>
        }
        <h2 class="mz-display">Tus líneas móviles</h2>
        <p class="mz-lead">
          @if (isQost) {
            Para cambiar de plan, elige qué línea móvil dejará de formar parte de tu plan Zelkoran
            Total.
          } @else {
            Tu Zelkoran Total tiene {{ lines.length }} líneas móviles asociadas, podras cambiar de
            plan asociando solo {{ lines.length > 2 ? 'algunas' : '1' }} de ellas.
          }
        </p>
        <div class="mz-section"><h2>Recibos a pagar</h2></div>
        <div class="mz-card mz-list" role="group" aria-label="Tus líneas móviles">
          @for (group of groups; track $index) {
            <button
              class="mz-row"
              [attr.aria-pressed]="picked() === $index"
              (click)="picked.set($index)"
            >
              <img class="mz-icon" data-size="tile" src="assets/icon/svg/ico cel 100.svg" alt="" />
              <b>{{ lineNames(group) }}</b>
              <i class="mz-mark"></i>
            </button>
          }
        </div>
        @if (isQost && lines.length === 2) {
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
            <span>
              La linea elegida se convertirá en tu postpago independiente y tendrá su propio plan y
              recibo
            </span>
          </p>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="picked() === null" (click)="navigateTo()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      position: sticky;
      z-index: 1;
      top: 0;
      font: var(--mz-small);

      /* wraps: with large text the price goes below */
      > :nth-child(2) {
        flex: 1 1 6.5rem;
      }

      > :last-child {
        margin-inline-start: auto;
        text-align: end;
      }
    }

    small {
      display: block;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'ion-page' },
})
export class LineChooserPage {
  /** Query parameter: the campaign that the plan belongs to. */
  readonly filter = input<string>();

  private readonly router = inject(Router);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly events = inject(BundleEvents);
  private readonly goHome = goHome();
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly current = this.product && currentPlan(this.product);
  protected readonly speed = inMbps(this.current?.broadBand.downLoadSpeed);
  protected readonly home = MainRoutes.home;
  protected readonly isQost = this.product?.originSystem === OriginSystems.QOST;
  protected readonly lines = this.product?.phonesList ?? [];
  protected readonly groups = lineGroups(this.lines);
  protected readonly lineNames = lineNames;
  /** Index of the chosen group. */
  protected readonly picked = signal<number | null>(null);

  constructor() {
    if (this.lines.length < 2 || !this.chosenOffers.selectedOfferUpselling.current)
      void this.goHome(); // no plan was chosen: the page was opened by its address
    else this.events.view('Paso 2.1 - Migra JX seleccionar linea');
  }

  protected async navigateTo(): Promise<void> {
    const picked = this.picked();
    const offer = this.chosenOffers.selectedOfferUpselling.current;
    if (picked === null || !offer) return;
    await this.events.click('P2.1 - Continuar');
    const other = 1 - picked;
    // QOST asks which line leaves the bundle, the other back offices which one stays
    const [stays, leaves] = this.isQost ? [other, picked] : [picked, other];
    this.chosenOffers.setSelectedOfferUpselling({
      ...offer,
      mantenerElMovil: stays + 1,
      leavingOffering: undefined, // the next page finds out which plan that line gets
    });
    const page = 'store-upselling-plan-description-jx';
    await this.router.navigate([MainRoutes.store, page, this.groups[leaves][0].identifier], {
      queryParams: { filter: this.filter() },
    });
  }
}
