import { Component } from '@angular/core';
import { TileComponent } from '../../../shared/cards/tile.component';
import { AcquireCard } from './acquire-card';

/** Offers internet with television. */
@Component({
  selector: 'app-service-acquire-duo-home',
  imports: [TileComponent],
  template: `
    <app-tile
      icon="assets/quorvandix/home/icon-acquire-duo-home.svg"
      label="Contratar dúo tv"
      detail="Internet + tv"
      (picked)="abrirURL()"
    />
  `,
})
export class ServiceAcquireDuoHomeComponent extends AcquireCard {
  protected readonly code = 'LINK-ACQUIRE-DUO-INTER-TV';
  protected readonly event = 'contratar_duo_tv_click_AD';
}
