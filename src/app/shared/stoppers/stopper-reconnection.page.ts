import { Component, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { GtmService } from '../../core/analytics/gtm.service';
import { goHome } from '../../core/go-home';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ReconnectionService } from '../../core/suspension/reconnection.service';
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
      [attentionCode]="uniqueCode() === '0' ? '' : uniqueCode()"
    >
      <app-header [type]="1" title="Reactivar mi servicio" [showBack]="true" />
      <ion-button (click)="goBack()">
        {{ accessFrom() === 'login' ? 'cerrar' : 'Volver a mi línea' }}
      </ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class StopperReconnectionPage implements OnInit {
  /** Route parameter: the attention code; "0" when there is none. */
  readonly uniqueCode = input.required<string>();

  private readonly gtmService = inject(GtmService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly goHome = goHome();
  protected readonly accessFrom = toSignal(inject(ReconnectionService).accessFrom);

  ngOnInit(): void {
    const label = 'tienes una solicitud de reactivacion de servicio';
    void this.gtmService.pushGTM('reactivar mi servicio', 'stopper', label, {
      ...this.gtmService.customerDimensions(),
      dimension16: this.uniqueCode(),
    });
  }

  protected goBack(): void {
    if (this.accessFrom() === 'login') void this.authLoginNative2BeService.logout();
    else void this.goHome();
  }
}
