import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ProductService } from '../../../core/products/product.service';
import { UpdateNoticeComponent } from '../../update-notice.component';
import { accountQueryStep } from '../account/account-query-step';
import { addOnCancellation } from '../add-on-cancellation';
import { InternetPlanComponent } from '../internet-plan.component';
import { ZunfoStepEvent } from '../step-events';
import { getTypeOfProduct } from '../streaming-line';
import { isOneSession, SERVICE_NAME, STREAMING_LOGO, StreamingOffer } from '../streaming-offer';
import { firstStep } from './first-step';

/** Says that the line has the service, but no account for it, and leads to the registration. */
@Component({
  selector: 'app-zunfo-held',
  imports: [IonButton, IonContent, IonFooter, InternetPlanComponent, UpdateNoticeComponent],
  templateUrl: './held.component.html',
  styles: `
    article {
      display: grid;
      justify-items: center;
      gap: var(--mz-3);
      text-align: center;
    }

    article > img {
      width: 64px;
      height: 64px;
    }

    h1 small {
      display: block;
      font: var(--mz-body);
      letter-spacing: 0;
      color: var(--mz-text-soft);
    }
  `,
})
export class ZunfoHeldComponent {
  readonly offer = input.required<StreamingOffer>();
  /** True when the customer comes back from the identity check. */
  readonly isChecked = input(false);
  /** Kind of session that was bought last; null once the operator's systems are up to date. */
  readonly stopper = input<'free' | 'paid' | null>(null);
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly queryAccount = accountQueryStep();
  protected readonly step = firstStep({
    offer: this.offer,
    isChecked: this.isChecked,
    isDitto: true,
    goOn: () => this.goRegister(),
  });
  protected readonly gate = this.step.gate;
  protected readonly logo = STREAMING_LOGO;
  protected readonly isOneSession = isOneSession;
  /** Name of what a home with television has. */
  protected readonly name = computed(() => {
    const { productName } = this.offer();
    if (isOneSession(this.offer())) return SERVICE_NAME;
    return productName === SERVICE_NAME ? `${SERVICE_NAME} Plus` : productName;
  });
  protected readonly line = getTypeOfProduct(inject(ProductService).selectedProduct.current);
  protected readonly cancellation = addOnCancellation(this.offer);

  /** Goes on after a tap, once it is known whether a face scan is needed. */
  protected onNavigate(): void {
    if (this.gate.isPending()) return;
    this.step.report('click_registro_p2_zelkoranapp', 'zelkoran app', 'click', 'registro p2');
    this.step.prove('Vamos a comprobar tu identidad');
  }

  protected navigateToRegulatory(): void {
    this.step.report('click_dar_baja-_detalle', 'zelkoran app', 'click', 'dar de baja-detalle');
    this.cancellation()?.();
  }

  private goRegister(): void {
    this.step.log('view_spinner_p2_zelkoranapp');
    this.queryAccount(
      this.offer(),
      (event) => this.stepperEvent.emit(event),
      (tiempo_carga) => this.step.log('time_p2_zelkoranapp', { origen: 'p2', tiempo_carga }),
    );
  }
}
