import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { goHome } from '../../core/go-home';
import { onePageBack } from '../../core/navigation/one-page-back';
import { isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { TermsService } from '../../core/terms.service';
import { ChosenPlanService } from '../../plans/postpaid/chosen-plan.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { InfoComponent } from '../../shared/notices/info.component';
import { requestTerms } from './terms-pages';

const REFUSABLE = [
  'cancellation',
  'suspension2',
  'cancellation2',
  'migration2',
  'termycond-sva-alta',
];

/** Shows the terms of a request. The form below gets the answer. */
@Component({
  selector: 'app-assistance-request-contract',
  imports: [FramedTermsComponent, InfoComponent],
  template: `
    <app-framed-terms
      [title]="terms().title"
      control="back"
      reported
      [address]="terms().address"
      [acceptLabel]="type() === 'cancellation' ? 'Aceptar' : 'Acepto'"
      [rejectLabel]="isRefusable() ? 'Cancelar' : ''"
      (back)="report('icono', 'retroceder')"
      (answered)="answer($event)"
    >
      @if (hasDeviceBenefit()) {
        <app-info
          message="Recuerda que si tu contrato lo dispone te cobraremos en tu próximo recibo el beneficio económico que te dimos al comprar tu equipo"
        />
      }
    </app-framed-terms>
  `,
  styles: `
    app-info {
      width: auto;
      margin: var(--mz-3) var(--mz-4) 0;
    }
  `,
  host: { class: 'ion-page' },
})
export class RequestTermsPage {
  /** Route parameter: a request, or an add-on of the store. */
  readonly type = input.required<string>();

  private readonly onePageBack = onePageBack();
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly termsService = inject(TermsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$, {
    initialValue: null,
  });
  private readonly goHome = goHome();

  protected readonly terms = computed(() => requestTerms(this.type(), this.product()));
  protected readonly isRefusable = computed(() => REFUSABLE.includes(this.type()));
  protected readonly hasDeviceBenefit = computed(
    () => this.type() === 'cancellation2' && this.product()?.productID === ProductTypes.POSTPAGO,
  );

  protected answer(isAccepted: boolean): void {
    this.termsService.answer(isAccepted);
    this.report('boton', isAccepted ? 'acepto' : 'cancelar');
    void this.onePageBack().then((isBack) => isBack || this.goHome());
  }

  /** Reports a tap, for a move from prepaid to postpaid only. */
  protected report(Click_type: string, Click_text: string): void {
    if (this.type() !== 'migration2' || !isPrepaidProduct(this.product())) return;
    const about = {
      Click_type,
      Click_text,
      step: 't&c',
      flow: 'migra prepago',
      producto: this.chosenPlan.plan?.name,
    };
    void this.analytics.report({ firebaseBasic: ['click', about] });
  }
}
