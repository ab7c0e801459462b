import { Component, inject, input } from '@angular/core';
import { environment } from '../../../../environments/environment';
import { StorageService } from '../../../core/storage/storage.service';
import { BannerTileComponent } from '../../../shared/cards/banner-tile.component';
import { TileComponent } from '../../../shared/cards/tile.component';
import { LineServiceCard } from '../line-service-card';

const LABEL = 'Renovar mi equipo';

/** Leads to the page where a phone can be renewed. */
@Component({
  selector: 'app-service-caeq',
  imports: [BannerTileComponent, TileComponent],
  template: `
    @if (isDeeplink) {
      <!-- the page of a link stays empty -->
    } @else if (showBannerRenovarEquipo()) {
      <app-banner-tile
        [icon]="icon"
        [label]="label"
        [isHalf]="hasImprovePlan()"
        (picked)="renew('BN')"
      />
    } @else {
      <app-tile [icon]="icon" [label]="label" detail="Precios especiales" (picked)="renew('AD')" />
    }
  `,
})
export class ServiceCaeqComponent extends LineServiceCard {
  /** Shows the tile among the home's offers; `hasImprovePlan` when another tile is beside it. */
  readonly showBannerRenovarEquipo = input(false);
  readonly hasImprovePlan = input(false);

  private readonly storage = inject(StorageService);
  protected override readonly loadName = this.type === 'mobile' ? undefined : 'Renovacion equipo';
  protected readonly icon = 'assets/quorvandix/home/caeq/icon-renew-equipment.svg';
  protected readonly label = LABEL;

  override open(): Promise<void> {
    return this.renew('AD');
  }

  /** Opens the renewal. `source` is "BN" for the tile among the offers, "AD" for the shortcut. */
  protected async renew(source: 'BN' | 'AD'): Promise<void> {
    this.storage.setNewServiceID();
    const event = 'renovar_mi_equipo_click';
    await this.reportTap({ firebase: source === 'BN' ? event : `${event}_AD` });
    if (this.refusesNewLine('cambiar mi equipo')) return;
    if (await this.validateMaintenance({ widget: 29, title: LABEL })) return;
    void this.report({
      adjust: environment.adjustEventTokens['deviceRenewal'],
      swrve: 'boton_CAEQ_home',
    });
    if (!this.selectedProduct.identifier) return this.openErrorModal({ dimension4: LABEL });
    await this.router.navigateValidatingSuspension(['/extranet/dovrin/Home'], 'Caeq', {
      replaceUrl: this.isDeeplink,
    });
  }
}
