import { Component, OnInit } from '@angular/core';
import { OttEntry } from '../../core/products/product-records';
import { BENEFIT_BLOCK } from '../../partners/codes/code-flow';
import { RowComponent } from '../../shared/cards/row.component';
import { HomeServiceCard } from './home-service-card';

interface Offer {
  name: string;
  displayName: string;
  img: string;
}

const COMBO = 'assets/quorvandix/disney/combo.svg';

/** Names and pictures of the partner subscriptions that the app knows, by their code. */
const OFFERS: Readonly<Record<string, Offer>> = {
  MOTT0000001: {
    name: 'Star+',
    displayName: 'Star+',
    img: 'assets/quorvandix/disney/starplus.png',
  },
  MOTT0000002: { name: 'ZEVOD+', displayName: 'Disney+ y Star+', img: COMBO },
};

const offerOf = ({ ottId = '', ottName = '' }: OttEntry = {}): Offer =>
  OFFERS[ottId] ?? { name: ottName, displayName: 'Disney y Star+', img: COMBO };

/** Reminds the customer to activate a partner's video subscription that the plan includes. */
@Component({
  selector: 'app-disney-banner',
  imports: [RowComponent],
  template: `
    @if (!isDeeplink) {
      <app-row
        [icon]="disneyValues.img"
        badge="Sin costo adicional"
        [label]="'Activa ' + disneyValues.displayName + ' aquí'"
        detail="Disfruta por 18 meses renovable*"
        (picked)="goToDisney()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class DisneyBannerComponent extends HomeServiceCard implements OnInit {
  protected disneyValues = offerOf();
  protected override loadName = '';

  override ngOnInit(): void {
    this.disneyValues = offerOf(this.selectedProduct.ott?.[0]);
    this.loadName = this.disneyValues.name;
    super.ngOnInit();
    if (!this.isDeeplink) void this.report({ firebase: 'home_view_activar_zevod+' });
    void this.setEtiqueta('view');
  }

  override open(): void {
    this.goToDisney();
  }

  protected goToDisney(): void {
    if (!this.isDeeplink) {
      void this.setEtiqueta('click');
      void this.report({
        firebase: ['home_click_activar_zevod+', { has_bo: this.selectedProduct.hasBO }],
      });
    }
    void this.router.navigateBlockedTokenEmail(
      ['/intranet/disney'],
      'disney home',
      {
        transactionType: 'other',
        isModal: false,
        destiny: this.disneyValues.name,
        storages: BENEFIT_BLOCK,
      },
      this.isDeeplink,
    );
  }

  private async setEtiqueta(action: 'view' | 'click'): Promise<void> {
    const { productName, commercialInternetSpeed, hasBO, ott } = this.selectedProduct;
    const dimensions = {
      dimension5: productName,
      dimension8: commercialInternetSpeed,
      dimension12: (hasBO && ott?.[0]?.ottName) || '',
    };
    await this.report({ gtm: ['Home', action, `activa ${this.disneyValues.name}`, dimensions] });
    void this.report({ swrve: 'boton_home_combo' });
  }
}
