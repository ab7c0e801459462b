import { Component, inject, input, OnInit, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { knownCode } from '../../core/known-code';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { FactsComponent } from '../../shared/facts/facts.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../shared/result/result.component';

/**
 * Confirms a purchase, with its price, its code, and the time when it arrives. The chosen offers are forgotten when the
 * customer leaves the page. Without a purchase the home opens.
 */
@Component({
  selector: 'app-bought',
  imports: [FactsComponent, HeaderComponent, IonButton, ResultComponent, SolesPipe],
  template: `
    <app-result
      picture="assets/quorvandix/generics-pages/confirmation-check.svg"
      heading="Pedido exitoso"
    >
      <app-header
        title="Confirmación"
        [control]="hasArrow() ? 'back' : 'none'"
        backTo="/intranet/summary"
      />
      <app-facts
        [rows]="[
          [label(), name()],
          ['Cuota:', (price() | soles) + ' mensual'],
          ['Código:', knownCode(code())],
        ]"
      />
      <p class="mz-notice">
        <img class="mz-icon" src="assets/quorvandix/generics-pages/attention_heavy.svg" alt="" />
        <span>{{ notice() }}</span>
      </p>
      <ion-button (click)="leave()">Volver a mi línea</ion-button>
    </app-result>
  `,
  styleUrl: './bought.component.scss',
})
export class BoughtComponent implements OnInit {
  /** Word before the name: "Canales:", "Producto:", "Plan:". */
  readonly label = input.required<string>();
  readonly name = input.required<string | undefined>();
  readonly price = input.required<string | number | undefined>();
  readonly code = input.required<string | undefined>();
  readonly notice = input.required<string>();
  /** True to show an arrow in the header, which leads home like the button. */
  readonly hasArrow = input(false);
  /** Emits when the customer leaves by the button. */
  readonly left = output();

  private readonly goHome = goHome();
  protected readonly knownCode = knownCode;

  constructor() {
    const chosenOffers = inject(ChosenOffersService);
    onBackKey(() => void this.goHome());
    whileInView(() => ({ unsubscribe: () => chosenOffers.clear() }));
  }

  ngOnInit(): void {
    if (!this.code()) void this.goHome();
  }

  protected leave(): void {
    this.left.emit();
    void this.goHome();
  }
}
