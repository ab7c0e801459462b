import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { requestSettings } from '../../../environments/requests';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { errorOf, MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import { suspensionCheck } from '../request-checks';
import { RequestListComponent } from './request-list.component';

const STARTS = [
  { key: 'programming', title: 'Programar suspensión', label: 'P0-programar suspension' },
  { key: 'today', title: 'Suspender servicio desde hoy', label: 'P0-suspender desde hoy' },
] as const;
type Start = (typeof STARTS)[number]['key'];

/** Asks whether a suspension is planned in the app, or begins today on the operator's own site. */
@Component({
  selector: 'app-assistance-request-suspension-schedule',
  imports: [HeaderComponent, IonContent, RequestListComponent],
  template: `
    <app-header title="Suspension" [backTo]="menu" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>¿Qué deseas realizar?</h2></div>
        <app-request-list [entries]="starts" (picked)="goToSuspension($event)" />
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class SuspensionStartPage {
  private readonly links = inject(LinkOpenerService);
  private readonly requestCheck = inject(RequestCheckService);
  private readonly analytics = inject(RequestAnalyticsService);

  protected readonly menu = MENU;
  protected readonly starts = STARTS;

  protected goToSuspension(key: Start): void {
    const { label } = STARTS.find((start) => start.key === key)!;
    this.analytics.pushWithOrigin('Suspensión', 'click', label);
    if (key === 'programming') this.requestCheck.check(suspensionCheck(errorOf('suspension')));
    else this.links.openInside(requestSettings.selfServiceSite, { closeCaption: 'Regresar' });
  }
}
