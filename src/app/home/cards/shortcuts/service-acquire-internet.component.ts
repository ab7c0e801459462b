import { Component } from '@angular/core';
import { TileComponent } from '../../../shared/cards/tile.component';
import { AcquireCard } from './acquire-card';

/** Offers internet to a home without it. */
@Component({
  selector: 'app-service-acquire-internet',
  imports: [TileComponent],
  template: `
    <app-tile
      icon="assets/quorvandix/home/icon-acquire-internet.svg"
      label="Contratar internet"
      detail="Planes hogar"
      (picked)="abrirURL()"
    />
  `,
})
export class ServiceAcquireInternetComponent extends AcquireCard {
  protected readonly code = 'LINK-ACQUIRE-INTERNET';
  protected readonly event = 'contratar_internet_click_AD';
}
