import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { ProductService } from '../../core/products/product.service';
import { contentPicture } from '../../shared/content-picture';
import { HogarService } from './hogar.service';

/**
 * Offers a bonus for a move of the home to fibre. It closes with true when the customer accepts; otherwise the app's
 * home opens.
 */
@Component({
  selector: 'app-bono-hogar',
  imports: [IonButton],
  template: `
    <button aria-label="Cerrar" (click)="dismiss()">
      <img class="mz-icon" src="assets/quorvandix/generics-pages/CloseDark.svg" alt="" />
    </button>
    <img [src]="picture" alt="Un bono por pasar tu hogar a fibra" />
    <div class="mz-actions">
      <ion-button (click)="goToResume()">¡Lo quiero!</ion-button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding-top: var(--ion-safe-area-top, 0);
      background: url('/assets/quorvandix/hogar/backgrounds/background-bono-hogar.png') center /
        cover;
    }

    button {
      display: grid;
      place-items: center;
      align-self: end;
      width: var(--mz-target);
      height: var(--mz-target);
    }

    img:not(.mz-icon) {
      flex: 1;
      min-height: 0;
      padding-inline: var(--mz-5);
      object-fit: contain;
    }
  `,
})
export class BonoHogarComponent {
  private readonly modals = inject(ModalController);
  private readonly goHome = goHome();
  private readonly hogarService = inject(HogarService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly picture = contentPicture('appqv/capl/hogar/fibra0/bono-hogar.png');

  constructor() {
    // the back key leads home, too: the page below would offer the bonus again
    onBackKey(() => void this.dismiss(), { inSheet: true });
    this.setFirebaseAnalytics('p1_back_migra_fo');
    this.track('homeBonus');
  }

  protected goToResume(): void {
    this.setFirebaseAnalytics('p1_back_migra_fo_lo_quiero');
    this.track('homeBonusAccepted');
    void this.modals.dismiss(true);
  }

  protected async dismiss(): Promise<void> {
    await this.modals.dismiss();
    this.setFirebaseAnalytics('p1_back_migra_fo_cerrar');
    void this.goHome();
  }

  private track(event: string): void {
    void this.analytics.report({ adjust: environment.adjustEventTokens[event] });
  }

  private setFirebaseAnalytics(event: string): void {
    this.hogarService.tell(event, this.product, {
      bono: 'Si',
      producto: `${this.analytics.productType(this.product)} FTTH`,
    });
  }
}
