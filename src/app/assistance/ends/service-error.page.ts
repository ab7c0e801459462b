import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { serviceTitle } from '../service-titles';

/** Says that the assistant could not be reached. */
@Component({
  selector: 'app-assistence-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_error_2.svg"
      heading="¡Oh no, algo salió mal!"
      [lines]="['Inténtalo nuevamente']"
    >
      <app-header [title]="title" [backTo]="home" quiet />
      <ion-button (click)="goBack()">Entendido</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class ServiceErrorPage {
  private readonly events = inject(FaultEventsService);
  private readonly goHome = goHome();
  private readonly record = inject(FaultRecordService);
  private readonly service = this.record.read('involvement');
  private readonly dimensions = this.events.dimensions('report');
  private readonly category = this.events.internetCategory('').replace(' - ', ' ');

  protected readonly title = serviceTitle(this.service);
  protected readonly home = `/${MainRoutes.home}`;

  constructor() {
    backTo(FaultPages.picker);
    this.record.write('involvement', null);
    whileInView(() => {
      const about = {
        broadband: `Internet${this.category}`,
        cableTv: 'TV',
        landline: 'Fija',
      }[this.service ?? ''];
      if (about)
        this.events.tagManager(
          'pageview',
          'view',
          `Ups Algo salió Mal - Asistencia ${about}`,
          this.dimensions,
        );
    });
  }

  protected goBack(): void {
    this.events.tagManager('Ups', 'click', 'Entendido', this.dimensions);
    void this.goHome();
  }
}
