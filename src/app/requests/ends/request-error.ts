import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { getOriginSystem, isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { reconnectionExit } from '../../core/suspension/reconnection-exit';
import { FAILED } from '../../shared/result/failed';
import { RouteParameters } from '../../shared/result/result-route';
import { Result } from '../../shared/result/result.page';
import { hasLineFormTexts, requestKind } from '../request-kinds';

const SOON = 'Inténtalo nuevamente en 5 minutos';
const WITH_TYPE = ['suspension2', 'cancellation2', 'migration2'];

/** Headings for a new address that was not found, or not saved. */
const ADDRESS: Readonly<Record<string, string>> = {
  validateAddress: 'Dirección no encontrada',
  createAccount: 'Falla en la actualización de dirección',
};

/** Category and action of the event. The space at the end of one category belongs to it. */
const EVENTS: Readonly<Record<string, readonly [string, string]>> = {
  temporal_suspension: ['Detalle historico suspensiones', 'error'],
  services_transfer: ['Detalle historico traslados ', 'error'],
  robbery_suspensions: ['historico corte', 'view'],
  chip_replacements: ['historico repo sim', 'view'],
  cancel_additional_service: ['Cancelar SVA', 'error'],
  'bloque-de-canales': ['Contratar SVA', 'error'],
  'decos-repetidores': ['Contratar SVA', 'error'],
  'reconexion-apc': ['reactivacion de mis servicios', 'error'],
};

/**
 * Error page for a request or a change of plan. The form stays below, still filled in. The address names the request,
 * and how much of the service it was for.
 */
export function requestError({ type, cancellationType = '' }: RouteParameters): Result {
  const analytics = inject(AnalyticsService);
  const product = inject(ProductService).selectedProduct.current;
  const exit = reconnectionExit();
  const home = goHome();
  // a change of plan can begin on many pages, so its error has no title
  const title = type === 'migration' ? undefined : requestKind(type)?.title;
  const isReconnection = type === 'reconexion-apc';
  const address = type === 'migration2' ? rowOf(ADDRESS, cancellationType) : '';

  inject(ObservabilityService).setPageViewName('pantalla de perrito');
  if (type === 'migration2')
    void analytics.report({
      firebaseFlow: ['view_error_generico3_migra_hogar_REG', { tecnologia_origen: true }],
    });
  const [category, action] = rowOf(EVENTS, type) ?? ['pageview', 'view'];
  const label = isMobileProduct(product)
    ? 'oh no algo sucedió - migra prepago OV'
    : 'Oh no algo sucedió';
  const dimensions = {
    dimension4: requestLabel(type, cancellationType),
    dimension8: getOriginSystem(product),
  };
  void analytics.report({ gtm: [category, action, label, dimensions] });

  const leave = () => {
    const dimension2 = customerType(product, true);
    void analytics.report({ gtm: ['Ups', 'click', 'Volver a mi linea', { dimension2 }] });
    void home();
  };
  return {
    ...FAILED,
    ...(address && { heading: address }),
    header: {
      title: title ?? '',
      control: hasLineFormTexts(type) || isReconnection ? 'back' : 'none',
      backTo: `/${MainRoutes.home}`,
    },
    lines: address ? ['Intentalo nuevamente en unos minutos'] : advice(type),
    buttons:
      isReconnection && exit.isSignOut() ? { Salir: exit.leave } : { 'Volver a mi línea': leave },
  };
}

function advice(type: string): string[] {
  if (!hasLineFormTexts(type)) return ['Inténtalo nuevamente'];
  return WITH_TYPE.includes(type) ? [SOON, 'Tipo: PAG0001'] : [SOON];
}

function requestLabel(type: string, cancellationType: string): string {
  if (type === 'suspension') return 'Suspension';
  if (cancellationType === 'not_set') return 'Baja';
  return `Baja - ${cancellationType === 'all' ? 'Total' : 'Parcial'}`;
}
