import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { knownCode } from '../../core/known-code';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../shared/result/result.component';

/** The end of a purchase: what was bought, what it costs, the code to ask for it by, and when it is there. */
@Component({
  selector: 'app-bought',
  imports: [HeaderComponent, IonButton, ResultComponent, SolesPipe],
  template: `
    <app-result
      picture="assets/quorvandix/generics-pages/confirmation-check.svg"
      heading="Pedido exitoso"
    >
      <app-header title="Confirmación" control="none" />
      <dl class="mz-card mz-facts">
        <div>
          <dt>{{ label() }}</dt>
          <dd>{{ name() }}</dd>
        </div>
        <div>
          <dt>Cuota:</dt>
          <dd>{{ price() | soles }} mensual</dd>
        </div>
        @if (knownCode(code()); as known) {
          <div>
            <dt>Código:</dt>
            <dd>{{ known }}</dd>
          </div>
        }
      </dl>
      <p class="mz-notice">
        <img class="mz-icon" src="assets/quorvandix/generics-pages/attention_heavy.svg" alt="" />
        <span>{{ notice() }}</span>
      </p>
      <ion-button (click)="left.emit()">Volver a mi línea</ion-button>
    </app-result>
  `,
  styleUrl: './bought.component.scss',
})
export class BoughtComponent {
  /** "Canales:", "Producto:", "Plan:" */
  readonly label = input.required<string>();
  readonly name = input.required<string | undefined>();
  readonly price = input.required<string | number | undefined>();
  readonly code = input.required<string | undefined>();
  readonly notice = input.required<string>();
  readonly left = output();

  protected readonly knownCode = knownCode;
}
