import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { AccesosDirectosComponent } from './accesos-directos.component';

/** All service cards. */
@Component({
  selector: 'app-access-direct',
  imports: [AccesosDirectosComponent, HeaderComponent, IonContent],
  template: `
    <app-header
      [type]="16"
      title="Más accesos directos"
      urlNavegate="intranet/summary"
      ticketID="0"
    />
    <ion-content>
      <main class="mz-page"><app-accesos-directos /></main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class AccessDirectPage {}
