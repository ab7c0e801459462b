import { Component } from '@angular/core';
import { TileComponent } from '../../../shared/cards/tile.component';
import { SaleCard } from './sale-card';

/** Sells television channels in blocks. */
@Component({
  selector: 'app-service-channel-block',
  imports: [TileComponent],
  template: `
    @if (!isDeeplink) {
      <app-tile
        icon="assets/quorvandix/home/channel-block/icon-block-channel.svg"
        label="Bloques de canales"
        detail="contrata ahora"
        (picked)="open()"
      />
    }
  `,
})
export class ServiceChannelBlockComponent extends SaleCard {
  protected override readonly loadName = 'Bloque de canales';

  override open(): Promise<void> {
    return this.sell('ServiceChannelBlockComponent', 'service-greenfield-bloque-canales', {
      newLine: 'bloque de canales',
      firebase: 'bloques_click_AD',
      gtm: 'bloque de canales',
      destiny: 'bloque de canales',
    });
  }
}
