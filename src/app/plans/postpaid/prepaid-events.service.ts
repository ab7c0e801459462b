import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { EventParameters, MobilePlanEventsService } from '../parts/mobile-plan-events.service';
import { ChosenPlanService } from './chosen-plan.service';
import { PrepaidPlanCard } from './prepaid-plan';

/** Reports the move from prepaid to postpaid. */
@Injectable({ providedIn: 'root' })
export class PrepaidEventsService {
  private readonly events = inject(MobilePlanEventsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly chosenPlan = inject(ChosenPlanService);

  tell(name: string, parameters: EventParameters): void {
    const product = this.productService.selectedProduct.current;
    const place = product?.additionalData?.find(({ key }) => key === 'PlaceBillingId');
    this.events.setFirebaseDimensions(
      this.customerService.selectedCustomer.current,
      product,
      `migra_prepago_${name}`,
      { ...parameters, has_address: place?.value === '' ? 'no' : 'si' },
    );
  }

  tellBack(step = 'paso 1', producto?: string): void {
    const about = {
      Click_type: 'icono',
      Click_text: 'retroceder',
      step,
      flow: 'migra prepago',
      ...(producto && { producto }),
    };
    void this.analytics.report({ firebaseBasic: ['click', about] });
  }

  /**
   * Reports an event of a list: "m1" are the first plans, "m2" is the catalogue. Keeps the flow of a wanted plan for
   * its request.
   */
  tellList(
    place: 'm1' | 'm2',
    plan: PrepaidPlanCard | null | undefined,
    click?: { type: 'link' | 'button'; caption: string },
    more: EventParameters = {},
  ): void {
    const list = this.chosenPlan.type === 'sugerida' ? 'recomendada' : 'acotada';
    const flow = `migra prepago | ${list}-${place}`;
    if (click && ['Elegir plan recomendado', 'Lo quiero'].includes(click.caption))
      this.chosenPlan.keepFlow(flow);
    this.tell(`${list}_${place}_${click ? 'click' : 'view'}`, {
      step: place === 'm1' ? '1' : click ? '1.1' : '1,1', // analytics know both spellings
      flow,
      plan_nuevo: place === 'm1' ? plan?.name : (plan?.planName ?? ''),
      cf_destino: plan?.price,
      ...(click && {
        beneficio: place === 'm2' && plan?.genericBenefitDescription ? 'si' : 'no',
        element_type: click.type,
        element_cta: click.caption,
      }),
      ...more,
    });
  }
}
