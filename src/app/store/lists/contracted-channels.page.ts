import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { StoreAnalytics } from '../store-analytics.service';
import { contractedChannels } from './contracted-channels';

/** The blocks of channels that the customer has, and the way to give one up. */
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
      text-decoration: underline;
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreSva2Page {
  private readonly router = inject(Router);
  private readonly analytics = inject(StoreAnalytics);
  protected readonly offerList = contractedChannels(inject(ProductService).selectedProduct.current);

  constructor() {
    this.analytics.track(['Bloques Hogar', 'view', 'Bloques contratados']);
    this.analytics.log('view_bloques_listado', { tipo_producto: this.analytics.productType });
  }

  protected cancel(): void {
    this.analytics.log('bloques_listado_click_aqui', { tipo_producto: this.analytics.productType });
    void this.router.navigateByUrl(
      'extranet/assistance-request-main/form/cancel_additional_service',
    );
  }
}
