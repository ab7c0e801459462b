import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import {
  getOriginSystem,
  isMobileProduct,
  isPrepaidProduct,
  ProductTypes,
} from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { identity } from '../../core/session/signed-in';
import { StorageService } from '../../core/storage/storage.service';
import { OrderEnd } from '../../orders/order.service';
import { getMigrationDimensions, MigrationDimensions } from '../../plans/home/migration-dimensions';
import {
  ChosenPlan,
  ChosenPlanService,
  isDatabasePlan,
} from '../../plans/postpaid/chosen-plan.service';
import { DatabasePlan, valueOf } from '../../plans/postpaid/database-plan';
import { PrepaidEventsService } from '../../plans/postpaid/prepaid-events.service';
import { RequestAnalyticsService } from '../request-analytics.service';
import { FiledRequest } from '../request-records.service';
import { Migration } from './migration-order';

const isOnFibre = (plan: DatabasePlan) => valueOf(plan, 'internetTechnology') === 'FTTH';

/** Reports a change of plan, from its form to its confirmation. */
@Injectable({ providedIn: 'root' })
export class MigrationEvents {
  private readonly requestEvents = inject(RequestAnalyticsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly prepaidEvents = inject(PrepaidEventsService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly storage = inject(StorageService);

  view(plan: ChosenPlan, isOneClick: boolean): void {
    this.requestEvents.pushWithOrigin('pageview', 'view', 'CAPL - Paso 2', this.dimensions(plan));
    if (isDatabasePlan(plan)) {
      this.requestEvents.log('view_paso2_migra_hogar_REG', {
        tecnologia_origen: true, // true stands for the product's own technology
        tecnologia_destino: valueOf(plan, 'internetTechnology'),
        producto: `plan_destino: ${plan.name.split('S/')[0].trim()}`,
        tipo_migracion: Number(this.product?.totalPriceWithTax) > plan.price ? 'DOWN' : 'UP',
      });
      if (!this.isMobile || this.product?.productID === ProductTypes.POSTPAGO)
        void this.analytics.report({ swrve: 'pasofinal_migra' });
    }
    if (isPrepaidProduct(this.product)) this.log('view', 'paso 2', { producto: plan.name });
    if (!this.isMobile) this.tell('view', plan, isOneClick);
  }

  reason(plan: ChosenPlan, reason: string): void {
    this.requestEvents.push('capl', 'click', reason, this.dimensions(plan));
    void this.analytics.report({ swrve: 'flujo_caplprepago' });
  }

  terms(plan: ChosenPlan, from: 'checkbox' | 't&c', motivo: string, isOneClick: boolean): void {
    this.requestEvents.push('capl', 'click', from, this.dimensions(plan));
    if (this.isMobile) this.logOfLine('capl_movil_REG_click_acepto', plan);
    if (isPrepaidProduct(this.product))
      this.tell('click', plan, isOneClick, {
        beneficio: 'no', // the reports have "no" here, whatever the plan brings
        element_type: 'link',
        element_cta: from === 'checkbox' ? 'acepto tyc' : 'tyc',
        motivo,
      });
  }

  send(plan: ChosenPlan): void {
    if (isPrepaidProduct(this.product)) return;
    const label = this.isMobile ? 'cambiar mi plan p2' : 'contratar';
    this.requestEvents.push('capl', 'click', label, this.dimensions(plan));
    if (this.isMobile) this.logOfLine('capl_movil_REG_click_cambiar_plan', plan);
  }

  /** Reports the end of a postpaid plan's sale. */
  ordered({ plan, reason }: Migration, end: OrderEnd, time: number): void {
    if (end.as === 'failed' && end.step === 'inventory') return;
    if (end.as === 'failed')
      this.log('view_error', 'paso 3', { codigo_error: 'generico generar orden' });
    this.log('view', 'spinner3', {
      tiempo_carga: Math.ceil(time),
      producto: plan.name,
      motivo: reason.motivo,
    });
  }

  /** Reports whether the operator has taken the request. */
  filed(end: OrderEnd, time: number): void {
    const step = 'generar orden regulatorio - tiempo total';
    if (end.as === 'taken') this.requestEvents.push('tiempo servicio', step, String(time / 1000));
    else if (this.product?.productID === ProductTypes.POSTPAGO_JX)
      this.requestEvents.push('pageview', 'view', 'oh no algo sucedió - migra prepago GO');
  }

  end(plan: ChosenPlan, code: string, request: FiledRequest | null): void {
    const dimension16 = code;
    const engagement = `pantalla_confirmación_${this.isMobile ? 'caplprepago' : 'migra'}`;
    void this.analytics.report({ swrve: engagement });
    this.requestEvents.push('pageview', 'view', 'CAPL - Paso 3', {
      ...(!this.isMobile && this.comparison(plan)),
      dimension16,
    });
    const codigo_pedido = code;
    if (isPrepaidProduct(this.product))
      this.log('view', 'paso 3', { producto: plan.name, codigo_pedido });
    if (this.isMobile)
      this.prepaidEvents.tell('confirmacion_view', {
        step: '3',
        ...this.offer(plan),
        motivo: request?.motive,
        codigo_pedido,
        one_click: request?.isOneClick ? 'si' : 'no',
      });
  }

  close(plan: ChosenPlan | null, dimension16: string): void {
    this.requestEvents.push('CAPL', 'click', 'Volver a mi linea', {
      ...(plan && {
        dimension6: isDatabasePlan(plan) && isOnFibre(plan) ? 'Si' : 'No',
        ...this.comparison(plan),
      }),
      dimension16,
    });
  }

  private get product() {
    return this.selectedProduct.current;
  }

  private get isMobile(): boolean {
    return isMobileProduct(this.product);
  }

  /** Dimensions that compare the new plan with the present one. */
  private comparison(plan: ChosenPlan) {
    return {
      dimension4: plan.price < Number(this.product?.totalPriceWithTax) ? 'down' : 'up',
      dimension5: this.product?.productName,
      dimension7: identity(this.storage, 'email'),
      dimension9: plan.name,
      dimension10: plan.price,
      ...this.dimensions(plan),
    };
  }

  private dimensions(plan: ChosenPlan): MigrationDimensions {
    return this.product && isDatabasePlan(plan)
      ? getMigrationDimensions(
          this.product,
          { ...plan, aditionalData: plan.aditionalData ?? [] },
          true,
        )
      : {};
  }

  private offer({ name, price, ...plan }: ChosenPlan) {
    const hasBenefit = 'genericBenefitDescription' in plan && !!plan.genericBenefitDescription;
    return {
      flow: this.chosenPlan.flow,
      plan_nuevo: name,
      cf_destino: price,
      beneficio: hasBenefit ? 'si' : 'no',
    };
  }

  private tell(
    action: 'view' | 'click',
    plan: ChosenPlan,
    isOneClick: boolean,
    more: Record<string, string> = {},
  ): void {
    this.prepaidEvents.tell(`resumen_${action}`, {
      step: '2',
      ...this.offer(plan),
      one_click: isOneClick ? 'si' : 'no',
      ...more,
    });
  }

  /** Reports a step of the move from prepaid to postpaid. */
  private log(event: string, step: string, more: Readonly<Record<string, unknown>>): void {
    const about = { step, flow: 'migra prepago', ...more };
    void this.analytics.report({ firebaseBasic: [event, about] });
  }

  private logOfLine(event: string, { name }: ChosenPlan): void {
    this.requestEvents.log(event, {
      producto: `plan_destino: ${name}`,
      tipo_migracion: getOriginSystem(this.product),
    });
  }
}
