import { Component } from '@angular/core';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

/** Sells the brand's streaming. */
@Component({
  selector: 'app-service-streaming',
  imports: [TileComponent],
  template: `
    <app-tile
      icon="assets/quorvandix/home/app-service-streaming/icon-streaming.svg"
      label="Comprar streaming"
      detail="a buen precio"
      (picked)="open()"
    />
  `,
})
export class ServiceStreamingComponent extends HomeServiceCard {
  protected override readonly loadName = 'Streaming Zelkoran';

  override async open(): Promise<void> {
    const dimension5 = this.analytics.productType(this.selectedProduct).trim();
    await this.reportTap({ gtm: 'streaming zelkoran' }, { dimension5 });
    await this.reportTap({ firebase: 'comprar_streaming_click_AD' });
    await this.router.navigateValidatingSuspension(
      ['intranet/store/store-streaming'],
      'Streaming Zelkoran',
    );
  }
}
