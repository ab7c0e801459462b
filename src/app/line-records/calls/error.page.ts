import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { CallEventsService } from './call-events.service';

@Component({
  selector: 'app-error-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_error_2.svg"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente en 5 minutos', 'Tipo: PAG001']"
    >
      <app-header title="Tráfico de llamadas" [backTo]="home" />
      <ion-button (click)="goHome()">Volver a mi línea</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class CallsErrorPage implements OnInit {
  private readonly events = inject(CallEventsService);
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly goHome = goHome();

  ngOnInit(): void {
    this.events.log('error_generico_view');
    this.events.push('trafico de llamadas', 'error', 'oh no algo sucedió-trafico de llamadas');
  }
}
