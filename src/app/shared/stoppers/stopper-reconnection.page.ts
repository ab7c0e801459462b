import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { reconnectionExit } from '../../core/suspension/reconnection-exit';
import { HeaderComponent } from '../header/header.component';
import { ResultComponent } from '../result/result.component';

/** A suspended line is being reactivated already. */
@Component({
  selector: 'app-stopper-reconnection-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/ico stopper suspension.svg"
      heading="Tienes una solicitud de reactivación de servicio en proceso"
      [attentionCode]="uniqueCode()"
    >
      <app-header title="Reactivar mi servicio" control="none" />
      <ion-button (click)="exit.leave()">
        {{ exit.isSignOut() ? 'Cerrar' : 'Volver a mi línea' }}
      </ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class StopperReconnectionPage implements OnInit {
  /** Route parameter: the attention code; "0" when there is none. */
  readonly uniqueCode = input.required<string>();

  private readonly analytics = inject(AnalyticsService);
  protected readonly exit = reconnectionExit();

  ngOnInit(): void {
    const label = 'tienes una solicitud de reactivacion de servicio';
    const dimension16 = this.uniqueCode();
    void this.analytics.report({
      gtm: ['reactivar mi servicio', 'stopper', label, { dimension16 }],
    });
  }
}
