import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { ProductDescriptor } from '../../core/products/product-descriptor';
import { spaceLines } from '../../core/products/product-labels';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { reconnectionExit } from '../../core/suspension/reconnection-exit';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestRecordsService } from '../request-records.service';

/** Confirms the request for a reactivation. `reconnectionExit` says who is signed out after it. */
@Component({
  selector: 'app-confirmation-reconnection',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/suspension/success_process.svg"
      heading="Tu solicitud se envió con éxito"
      [lines]="lines()"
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
export class ReactivationConfirmationPage implements OnInit {
  /** Route parameter: the attention code; "0" when there is none. */
  readonly uniqueCode = input.required<string>();

  private readonly analytics = inject(RequestAnalyticsService);
  private readonly product = inject(RequestRecordsService).filed.current?.product ?? null;
  protected readonly exit = reconnectionExit();

  protected readonly lines = computed(() => {
    const isLine = isBundleProduct(this.product) || isMobileProduct(this.product);
    const name = spaceLines(new ProductDescriptor(this.product).getNameWithIdentifier());
    return [
      `Hemos registrado tu solicitud de <b>reactivación de servicio</b> de tu ${isLine ? 'línea' : 'servicio'} <b>${name}</b>`,
      'Te llegará un comunicado a tu correo en el plazo de <b>48&nbsp;horas</b>',
    ];
  });

  constructor() {
    onBackKey(() => this.exit.leave());
  }

  ngOnInit(): void {
    this.analytics.push('pageview', 'view', 'confirmacion reactivar mi servicio', {
      dimension5: 'reactivacion de mi servicio',
      dimension16: this.uniqueCode(),
    });
  }
}
