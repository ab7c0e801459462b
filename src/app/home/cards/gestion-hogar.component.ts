import { Component, inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { StorageService } from '../../core/storage/storage.service';
import { RowSkeletonComponent } from '../../shared/cards/row-skeleton.component';
import { RowComponent } from '../../shared/cards/row.component';
import { HomeServiceCard } from './home-service-card';

/** Leads to the customer's router and decoders. */
@Component({
  selector: 'app-gestion-hogar',
  imports: [RowComponent, RowSkeletonComponent],
  template: `
    <app-row-skeleton>
      <app-row
        icon="assets/quorvandix/home/gestion-hogar/icon-hogar.svg"
        label="Gestión Hogar"
        detail="Cambia contraseña Wifi, reinicia el router, mide la velocidad y más"
        [badge]="mostrarNuevo ? 'Nuevo' : ''"
        (picked)="open()"
      />
    </app-row-skeleton>
  `,
})
export class GestionHogarComponent extends HomeServiceCard {
  protected readonly mostrarNuevo =
    inject(StorageService).getConfigComponentsData('showBannerNewGestionHogar') === true;

  override open(): void {
    void this.report({ firebase: 'gestionar_hogar_click' });
    void this.router.navigate([MainRoutes.gestionhogar]);
  }
}
