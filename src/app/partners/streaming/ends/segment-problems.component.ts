import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../../core/go-home';
import { ResultComponent } from '../../../shared/result/result.component';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { StreamingOffer } from '../streaming-offer';

/** Says that the purchase is under way, and that the customer has to wait before registering. */
@Component({
  selector: 'app-zunfo-segment-problems',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/quorvandix/streaming/waiting.svg"
      heading="Estamos procesando tu compra."
      [lines]="[
        'Cuando se concrete la compra te notificaremos para que puedas volver a registrarte.',
        'Si por algún motivo no se concreta la compra también te notificaremos.',
      ]"
    >
      <ion-button (click)="goBack()">Volver a mi línea</ion-button>
    </app-result>
  `,
  styles: ':host { display: contents; }',
})
export class ZunfoSegmentProblemsComponent implements OnInit {
  readonly offer = input.required<StreamingOffer>();

  private readonly analytics = inject(StreamingAnalytics);
  private readonly goHome = goHome();

  ngOnInit(): void {
    this.analytics.tellEnd(
      'view_esperando_compra_zunfo',
      ['pageview', 'view', 'esperando tu compra zunfo'],
      this.offer(),
    );
  }

  protected goBack(): void {
    const gtm = ['zelkoran app', 'click', 'volver inicio'] as const;
    this.analytics.tellEnd('click_volver_inicio_zelapp', gtm, this.offer());
    void this.goHome();
  }
}
