import { Component, computed, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { toTitleCase } from '../../core/texts';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ADD_ONS, addOnKind } from './add-on-kinds';
import { addOnReport } from './add-on-report';
import { HeldAddOnsService } from './held-add-ons.service';

/** Describes an add-on, and says whether the customer has it already. */
@Component({
  selector: 'app-store-sva-detail',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SolesPipe],
  template: `
    <app-header [title]="isSecurity() ? 'Resumen' : row().title" below="/intranet/store" reported />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (offer) {
          @if (offer.isUnderWay) {
            <p class="mz-notice" data-tone="soon">
              <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
              <span>
                <b>Tiene una solicitud en proceso.</b><br />
                Cuando finalice, podrás solicitar uno nuevo.
              </span>
            </p>
          }
          <section class="mz-card">
            <img [src]="row().icon" width="44" height="44" alt="" />
            <h2>{{ isSecurity() ? 'Internet Tarvesca' : title }}</h2>
            <p>
              <b>
                @if (hasSva) {
                  Actualmente ya cuentas con este servicio
                } @else if (isSecurity()) {
                  Agrega seguridad a tu internet
                } @else {
                  Agrega {{ offer.productPriceWithTax | soles }} soles de saldo.
                }
              </b>
            </p>
            <p class="mz-lead" [innerHTML]="row().text"></p>
          </section>
          <section class="mz-card price">
            <span>Suscripción</span>
            <span>
              <span class="mz-amount">{{ offer.productPriceWithTax | soles }}</span> al mes
            </span>
          </section>
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/quorvandix/svas/warning-icon.svg" alt="" />
            <span>Este monto adicional se reflejará en tu recibo mensual</span>
          </p>
        }
      </main>
    </ion-content>
    @if (offer && !hasSva) {
      <ion-footer>
        <div class="mz-actions">
          <ion-button [disabled]="offer.isUnderWay" (click)="goToSummary()">Continuar</ion-button>
        </div>
      </ion-footer>
    }
  `,
  styles: `
    .mz-card {
      display: grid;
      gap: var(--mz-2);
    }

    h2 {
      font: var(--mz-title);
    }

    .price {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
    }
  `,
  host: { class: 'ion-page' },
})
export class AddOnDetailPage implements OnInit {
  readonly type = input<string>();

  private readonly router = inject(Router);
  private readonly report = addOnReport();
  private readonly goHome = goHome();

  private readonly kind = computed(() => addOnKind(this.type()));
  protected readonly row = computed(() => ADD_ONS[this.kind()]);
  protected readonly isSecurity = computed(() => this.kind() === 'full-security');
  private readonly chosen = inject(ChosenOffersService);
  protected readonly offer = this.chosen.selectedOfferSva.current;
  protected readonly title = toTitleCase(this.offer?.productName ?? '');
  protected readonly hasSva =
    !this.offer?.isUnderWay &&
    inject(HeldAddOnsService).ids.includes(String(this.offer?.offeringId));

  constructor() {
    whileInView(() => {
      if (!this.offer) void this.goHome();
    });
  }

  ngOnInit(): void {
    const { offer } = this;
    if (!offer) return;
    if (offer.isUnderWay)
      this.report(['view_tarvesca_orden_vuelo', 'tarvesca', 'stopper', 'orden en vuelo'], offer);
    // the reports do not name the offer of internet security
    this.report(this.row().events.detail, this.isSecurity() ? null : offer);
  }

  protected goToSummary(): void {
    this.report(this.row().events.next, this.offer);
    this.chosen.selectedOfferSva.store(this.offer); // the customer may have looked at another add-on meanwhile
    void this.router.navigate([MainRoutes.store, 'store-resumen', this.kind(), 'contrato']);
  }
}
