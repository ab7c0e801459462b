import { Component, inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { StorageService } from '../../core/storage/storage.service';
import { RowSkeletonComponent } from '../../shared/cards/row-skeleton.component';
import { HomeServiceCard } from '../home-service-card';

/** Leads to the customer's router and decoders. */
@Component({
  selector: 'app-gestion-hogar',
  imports: [RowSkeletonComponent],
  template: `
    <app-row-skeleton>
      <button class="mz-card mz-row" (click)="onNavigateTo()">
        <img
          src="assets/quorvandix/home/gestion-hogar/icon-hogar.svg"
          width="44"
          height="44"
          alt=""
        />
        <span>
          <b>Gestión Hogar</b>
          <small>Cambia contraseña Wifi, reinicia el router, mide la velocidad y más</small>
        </span>
        @if (mostrarNuevo) {
          <span class="mz-badge" data-tone="gift">Nuevo</span>
        }
        <img class="mz-icon" src="assets/quorvandix/home/gestion-hogar/chevron-right.svg" alt="" />
      </button>
    </app-row-skeleton>
  `,
})
export class GestionHogarComponent extends HomeServiceCard {
  protected readonly mostrarNuevo =
    inject(StorageService).getConfigComponentsData('showBannerNewGestionHogar') === true;

  override onNavigateTo(): void {
    this.setFirebaseDimensions('gestionar_hogar_click');
    void this.router.navigate([MainRoutes.gestionhogar]);
  }
}
