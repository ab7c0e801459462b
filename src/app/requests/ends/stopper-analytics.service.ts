import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { getOriginSystem, isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { stopperWords } from './stopper-words';
import { StopperTarget, stopperOrigin } from './stoppers';

/** Parts of a stopper's address. */
export interface StopperAddress {
  pendingType: string;
  /** Key of the request or offer that was stopped. */
  cancellationType: string;
  /** Code of the order that stops the request, or "0". With "complete_days_suspension": the days that are left. */
  uniqueCode: string;
}

type Words = Readonly<Record<string, string>>;

const LABELS: Words = {
  pending_debt: 'Tiene deuda pendiente',
  pending_process: 'Solicitud en proceso',
  pending_suspension: 'Solicitud de suspension en proceso',
  pending_baja: 'Solicitud de baja en proceso',
  pending_migracion: 'Solicitud de cambio de plan en proceso',
};
const WITH_CODE = ['pending_suspension', 'pending_baja', 'pending_migracion'];

/** Events that have a name of their own, by request. */
const VIEWS: Words = {
  cancellation: 'view_error_baja_proceso_suspension',
  cancellation2: 'view_error_baja_proceso_suspension',
  suspension: 'view_error_suspension_proceso_suspension',
  suspension2: 'view_error_suspension_proceso_suspension',
  migration: 'view_error_capl_proceso_suspension',
};
/** Categories of the "stopper" events, by request. */
const STOPPED: Words = {
  temporal_suspension: 'Detalle historico suspensiones',
  services_transfer: 'Detalle historico traslados',
  robbery_suspensions: 'Detalle historico por robo',
  chip_replacements: 'Detalle historico repo sim',
  cancel_additional_service: 'Cancelar SVA',
  'decos-repetidores': 'Contratar SVA',
  'bloque-de-canales': 'Contratar SVA',
};

/**
 * Labels for offers, by the reason of the stopper: for the store's plans, for a partner's offer, and for the tap that
 * leads back.
 */
const OFFERS: Readonly<Record<string, readonly [plan: string, partner: string, back: string]>> = {
  pending_debt: ['deuda pendiente', 'tienes una deuda', 'deuda pendiente'],
  pending_migracion: ['en proceso', 'tienes un capl en proceso', 'en proceso'],
  pending_suspension: ['suspension', 'tienes una suspension en proceso', 'suspension'],
  pending_baja: ['baja', 'tienes una baja en proceso', 'baja'],
  pending_process: ['solicitud en proceso', 'solicitud en proceso', 'solicitud en proceso'],
};

const REQUESTS: Readonly<Record<string, readonly [event: string, label: string, flow: string]>> = {
  suspension: ['', 'Solicitud de suspension en proceso - ver mis solicitudes', 'Suspension'],
  cancellation: [
    'suspension_click_ver_solicitudes_baja',
    'Solicitud de baja en proceso - ver mis solicitudes',
    'Baja',
  ],
  migration: [
    'suspension_click_ver_solicitudes',
    'Solicitud de capl en proceso - ver mis solicitudes',
    'Migracion',
  ],
};

/** Reports a stopper, and the button that the customer taps there. */
@Injectable({ providedIn: 'root' })
export class StopperAnalyticsService {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);

  view(address: StopperAddress): void {
    const { cancellationType: key, pendingType: reason, uniqueCode: dimension16 } = address;
    const { isPartner, isStorePlan } = stopperOrigin(key);
    if (!isPartner) this.pageView(address);

    const event = rowOf(VIEWS, key);
    if (event) void this.analytics.report({ firebaseFlow: event });
    if (key === 'migration2' && isMobileProduct(this.productService.selectedProduct.current))
      void this.analytics.report({ firebaseFlow: 'view_solicitud_en_progreso_capl_movil_REG' });
    const stopped = rowOf(STOPPED, key);
    if (stopped) this.push(stopped, 'stopper', 'solicitud en proceso', { dimension16 });

    const [plan, partner] = rowOf(OFFERS, reason) ?? [];
    if (partner && isPartner) this.offer(key, 'view', partner);
    if (plan && isStorePlan) this.offer('pageview', 'view', `Cambio de plan - ${plan}`);
    if (isStorePlan && reason === 'pending_migracion') {
      const dimension5 = this.productService.selectedProduct.current?.productName;
      const label = 'oh no algo sucedió - p3 migra hogar';
      this.push('pageview', 'view', label, { dimension5, dimension16 });
    }
  }

  tap(target: StopperTarget, address: StopperAddress): void {
    const { cancellationType: key, uniqueCode: dimension16 } = address;
    const dimension4 = key === 'suspension' ? 'Suspension' : 'Baja';
    if (target === 'home' || target === 'menu') this.back(address);
    if (target === 'pay') this.pay(key);
    if (target === 'assistant')
      this.regulatory('Solicitud en proceso - ir a whatsapp', { dimension4 });
    if (target === 'requests') {
      const [event, label = '', flow = ''] = rowOf(REQUESTS, key) ?? [];
      if (event) void this.analytics.report({ firebaseFlow: event });
      this.regulatory(label, { dimension4: flow, dimension16 });
    }
  }

  private pageView({ pendingType, cancellationType, uniqueCode }: StopperAddress): void {
    let dimension4 = stopperWords(cancellationType).flow;
    let label = rowOf(LABELS, pendingType) ?? '';
    if (dimension4.startsWith('Baja') && pendingType !== 'pending_baja') label = '';
    else if (dimension4 === 'Baja2') label = 'Solicitud de baja nuevo';
    if (pendingType === 'complete_days_suspension') {
      dimension4 = 'Suspension2';
      label = uniqueCode === '0' ? 'ya tienes los 60 dias' : 'dias disponibles menor a 15';
    }
    this.push('pageview', 'view', label, {
      dimension4,
      dimension8: this.originSystem(),
      ...(WITH_CODE.includes(pendingType) ? { dimension16: uniqueCode } : {}),
    });
  }

  private back({ pendingType, cancellationType: key }: StopperAddress): void {
    const { isPartner, isStorePlan } = stopperOrigin(key);
    const why = rowOf(OFFERS, pendingType)?.[2];
    if (!why || !(isPartner || isStorePlan)) return;
    const label = isPartner && pendingType === 'pending_migracion' ? `capl ${why}` : why;
    this.offer(isPartner ? key : 'cambiar mi plan', 'click', `volver a mi linea - ${label}`);
  }

  private pay(key: string): void {
    const { isPartner, isStorePlan, isRequest } = stopperOrigin(key);
    if (isStorePlan) this.push('cambiar mi plan', 'click', 'ir a pagar');
    if (isPartner) this.push(key, 'click', 'pagar deuda');
    if (!isRequest) return;
    this.regulatory('Tiene deuda pendiente - ir a pagar', { dimension4: 'Suspension' });
    void this.analytics.report({ firebaseFlow: 'suspension_click_pagar' });
  }

  private offer(category: string, action: string, label: string): void {
    void this.analytics.report({
      firebaseFlow: 'view_error_capl_proceso_suspension',
      gtm: [category, action, label],
    });
  }

  private regulatory(label: string, dimensions: GtmDimensions): void {
    const dimension8 = this.originSystem();
    this.push('Regulatorio', 'click', label, { ...dimensions, dimension8 });
  }

  private push(category: string, action: string, label: string, more?: GtmDimensions): void {
    void this.analytics.report({ gtm: [category, action, label, more] });
  }

  private originSystem(): string {
    return getOriginSystem(this.productService.selectedProduct.current);
  }
}
