import { Component } from '@angular/core';
import { TileComponent } from '../../../shared/cards/tile.component';
import { SaleCard } from './sale-card';

/** Sells decoders and repeaters for a home service. */
@Component({
  selector: 'app-service-equipment',
  imports: [TileComponent],
  template: `
    @if (!isDeeplink) {
      <app-tile
        icon="assets/quorvandix/home/equipment/icon-deco-repetidor.svg"
        label="Comprar decos"
        detail="y repetidores"
        (picked)="open()"
      />
    }
  `,
})
export class ServiceEquipmentComponent extends SaleCard {
  protected override readonly loadName = 'Punto adicional y repetidores';

  override open(): Promise<void> {
    return this.sell('ServiceEquipmentComponent', 'service-greenfield-decos-repetidores', {
      newLine: 'decos y repetidores',
      firebase: 'decos_click_AD',
      swrve: 'decosyrep_clicked',
      gtm: 'decos y repetidores',
      destiny: 'decos y repetidores',
    });
  }
}
