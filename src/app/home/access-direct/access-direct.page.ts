import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { take } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { AccesosDirectosComponent } from '../cards/accesos-directos.component';

/** Lists all shortcuts of the home. */
@Component({
  selector: 'app-access-direct',
  imports: [AccesosDirectosComponent, HeaderComponent, IonContent],
  template: `
    <app-header title="Más accesos directos" backTo="/intranet/summary" quiet />
    <ion-content>
      <main class="mz-page"><app-accesos-directos /></main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class AccessDirectPage {
  constructor() {
    const router = inject(Router);
    const cards$ = inject(HeaderScrollService).getDynamicComponent();
    whileInView(() =>
      cards$.pipe(take(1)).subscribe((cards) => {
        // the cards are unknown after a reload: the home has to load them first
        if (!cards) void router.navigateByUrl(MainRoutes.home, { replaceUrl: true });
      }),
    );
  }
}
