import { Component, inject } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { TileComponent } from '../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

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
        (picked)="onNavigateTo()"
      />
    }
  `,
})
export class ServiceChannelBlockComponent extends HomeServiceCard {
  private readonly storage = inject(StorageService);
  protected override readonly loadName = 'Bloque de canales';

  override onNavigateTo(): Promise<void> {
    const isAskedByChat = this.storage.getConfigComponentsData('chatbotChannelBlock') === true;
    return this.follow({
      newLine: 'bloque de canales',
      firebase: 'bloques_click_AD',
      gtm: 'bloque de canales',
      destiny: 'bloque de canales',
      commands: isAskedByChat
        ? ['extranet/assistance-request-link/service-greenfield-bloque-canales']
        : ['intranet/store/store-submenu', 'ServiceChannelBlockComponent', 'home'],
    });
  }
}
