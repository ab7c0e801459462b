import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { PURCHASES } from '../order/purchase';
import { contractedChannels } from './contracted-channels';

/** Lists the blocks of channels that the customer has, with a link to cancel one. */
@Component({
  selector: 'app-store-sva2',
  imports: [HeaderComponent, IonContent, SolesPipe],
  template: `
    <app-header
      title="Bloques de canales"
      backTo="/intranet/store/store-submenu/ServiceChannelBlockComponent/home"
    />
    <ion-content>
      <main class="mz-page">
        @for (block of offerList; track $index) {
          <article class="mz-card">
            <div class="mz-row">
              @if (block.urlImage) {
                <img [src]="block.urlImage" width="64" height="64" alt="" />
              }
              <span>
                <b>{{ block.packName }}</b>
                @if (block.priceAmount; as price) {
                  <small>{{ price | soles }} al mes</small>
                }
              </span>
            </div>
            @if (block.startDate) {
              <p class="mz-lead">Fecha de activación:<br />{{ block.startDate }}</p>
            }
          </article>
        }
        @if (offerList.length) {
          <div class="mz-notice">
            <img class="mz-icon" src="assets/icon/svg/icon-alert-info.svg" alt="" />
            <p>
              ¿Deseas desafiliarte del bloque de canales?<br />
              Haz click <button class="mz-link" (click)="cancel()">aquí.</button>
            </p>
          </div>
        }
      </main>
    </ion-content>
  `,
  styles: `
    .mz-row {
      padding: 0;
    }

    .mz-link {
      display: inline;
      padding-block: var(--mz-3);
      margin-block: calc(-1 * var(--mz-3));
      text-decoration: underline;
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreSva2Page {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly offerList = contractedChannels(this.product);

  constructor() {
    // opened by its address
    if (!this.offerList.length)
      void inject(NavController).navigateForward(PURCHASES.sva.list, { replaceUrl: true });
    const dimension8 = getOriginSystem(this.product);
    void this.analytics.report({
      gtm: ['Bloques Hogar', 'view', 'Bloques contratados', { dimension8 }],
      firebaseBasic: 'view_bloques_listado',
    });
  }

  protected cancel(): void {
    void this.analytics.report({ firebaseBasic: 'bloques_listado_click_aqui' });
    void this.router.navigateByUrl(
      'extranet/assistance-request-main/form/cancel_additional_service',
    );
  }
}
