import { Component, inject } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { TileComponent } from '../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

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
        (picked)="onNavigateTo()"
      />
    }
  `,
})
export class ServiceEquipmentComponent extends HomeServiceCard {
  private readonly storage = inject(StorageService);
  protected override readonly loadName = 'Punto adicional y repetidores';

  override onNavigateTo(): Promise<void> {
    const isAskedByChat = this.storage.getConfigComponentsData('chatbotEquipment') === true;
    return this.follow({
      newLine: 'decos y repetidores',
      firebase: 'decos_click_AD',
      swrve: 'decosyrep_clicked',
      gtm: 'decos y repetidores',
      destiny: 'decos y repetidores',
      commands: isAskedByChat
        ? ['extranet/assistance-request-link/service-greenfield-decos-repetidores']
        : ['intranet/store/store-submenu', 'ServiceEquipmentComponent', 'home'],
    });
  }
}
