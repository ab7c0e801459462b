import { Component, inject, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { tellLoadTime } from '../../core/analytics/load-time';
import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderComponent } from '../../shared/header/header.component';
import { REGISTERED_REQUESTS } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import { anyCancellationCheck, suspensionCheck } from '../request-checks';
import { RequestListComponent } from './request-list.component';

const REQUESTS = [
  { key: 'suspension', title: 'Suspensión de mi servicio', label: 'Suspension' },
  { key: 'cancellation', title: 'Dar de baja a mi servicio', label: 'Dar de baja' },
] as const;
const REGISTERS = [{ key: 'history', title: 'Mis solicitudes', label: 'Mis solicitudes' }] as const;

/** Menu of a few requests, the same for every product. Its address is older than the full menu's. */
@Component({
  selector: 'app-assistance-requests-main',
  imports: [HeaderComponent, IonContent, RequestListComponent],
  template: `
    <app-header title="Solicitudes" [backTo]="hub" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>¿Qué solicitud deseas realizar?</h2></div>
        <app-request-list [entries]="requests" (picked)="ask($event)" />
        <div class="mz-section"><h2>¿Tienes alguna solicitud en proceso?</h2></div>
        <app-request-list [entries]="registers" (picked)="openRegister()" />
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ShortRequestMenuPage implements OnInit {
  private readonly router = inject(Router);
  private readonly requestCheck = inject(RequestCheckService);
  private readonly analytics = inject(RequestAnalyticsService);

  protected readonly hub = `/${MainRoutes.assistance}`;
  protected readonly requests = REQUESTS;
  protected readonly registers = REGISTERS;

  constructor() {
    tellLoadTime('Solicitudes de mi linea');
  }

  ngOnInit(): void {
    this.analytics.pushWithOrigin('pageview', 'view', 'Solicitudes de mi linea');
  }

  protected ask(key: (typeof REQUESTS)[number]['key']): void {
    this.tell(REQUESTS.find((request) => request.key === key)!.label);
    if (key === 'suspension') return this.requestCheck.check(suspensionCheck());
    this.requestCheck.check(anyCancellationCheck);
  }

  protected openRegister(): void {
    this.tell(REGISTERS[0].label);
    void this.router.navigate([...REGISTERED_REQUESTS]);
  }

  private tell(label: string): void {
    this.analytics.pushWithOrigin('Solicitudes de mi linea', 'click', label);
  }
}
