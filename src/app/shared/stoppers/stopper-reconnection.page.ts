import { Component, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { GtmService } from '../../core/analytics/gtm.service';
import { goHome } from '../../core/go-home';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ReconnectionService } from '../../core/suspension/reconnection.service';
import { HeaderComponent } from '../header/header.component';

/** A suspended line is being reactivated already. */
@Component({
  selector: 'app-stopper-reconnection-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header [type]="1" title="Reactivar mi servicio" [showBack]="true" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/icon/ico stopper suspension.svg" alt="" />
          <h1 class="mz-display">Tienes una solicitud de reactivación de servicio en proceso</h1>
          @if (uniqueCode() !== '0') {
            <p class="mz-lead">
              Tu código de atención es<br /><b>{{ uniqueCode() }}</b>
            </p>
          }
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="goBack()">
          {{ accessFrom() === 'login' ? 'cerrar' : 'Volver a mi línea' }}
        </ion-button>
      </div>
    </ion-footer>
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
