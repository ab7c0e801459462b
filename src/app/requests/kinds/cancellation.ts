import { toSlashedDay } from '../../core/date-formats';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isBundleProduct,
  isOfBundle,
  isQostInternetProduct,
  OriginSystems,
} from '../../core/products/product-types';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { offeringsOf } from '../../orders/catalogue/offering';
import { getSalesAction, LineKind } from '../../orders/event/sales-action';
import { customerTypePairs } from '../../orders/event/sales-event';
import { PartialDetailReply } from '../../orders/sale-replies';
import { remainingHome } from '../../plans/parts/partial-offer';
import { FIXED_PLANS } from '../../plans/parts/remaining-plan.component';
import { addDays } from '../calendar/suspension-range';
import { RemainingPlans, SummaryRequest } from '../request-records.service';
import { scopeDimension, tipoBaja } from '../scope-labels';
import { cancelledService, filedService } from '../service-label';
import { reasonPairs } from './reason-pairs';
import { RequestSale, RequestSaleParts, SummaryKind, SummaryRow } from './summary-kind';

/** The catalogue may know no price for a single service. */
const planAndPrice = (reply?: PartialDetailReply | null) => {
  const { productName = '', productPriceWithTax: price } = reply?.offer ?? {};
  return price ? `${productName} S/${Number(price).toFixed(2)}` : productName;
};

function newPlans(product: SelectedProduct, { home, mobile }: RemainingPlans): SummaryRow[] {
  const isQost = product.originSystem === OriginSystems.QOST;
  const lines = product.phonesList ?? [];
  const value = isQost ? planAndPrice(mobile) : FIXED_PLANS['plan-mobile'].name;
  return [
    {
      label: 'Nuevo plan Hogar',
      value: isQost ? planAndPrice(home) : FIXED_PLANS[remainingHome(product)].name,
    },
    ...lines.map(({ identifier }) => ({
      label: lines.length > 1 ? `Plan móvil: ${spaceLines(identifier)}` : 'Nuevo plan Móvil',
      value,
    })),
  ];
}

const NO_DATES = { autoResumeDate: '', initialDateForSuspension: '' };

const saleOfAll = ({ request }: RequestSale): RequestSaleParts => ({
  isTechnologyChanged: false,
  service: (line) => ({
    action: getSalesAction('BAJA TOTAL', line, request.product),
    ...NO_DATES,
    note: 'BAJA',
    more: [{ key: 'programado', value: false }, ...reasonPairs(request)],
  }),
});

function saleOfInternet({ request, record }: RequestSale): RequestSaleParts {
  const { product, remaining } = request;
  const { responseServiceAvailability: serviceAvailability, customerInformation } = record;
  const { networkTechnology } = networkFacts(serviceAvailability, { stopsEarly: true });
  return {
    isTechnologyChanged: networkTechnology !== product.internetTechnology,
    more: customerTypePairs(customerInformation),
    service: (line: LineKind) => {
      const plan = line === 'fija' ? remaining?.home : remaining?.mobile;
      const offerings = offeringsOf(plan);
      return {
        action: getSalesAction('BAJA PARCIAL', line, product, plan?.offer),
        ...(line === 'fija' && { ...NO_DATES, serviceAvailability }),
        // an undefined offering makes the order fail: without the plan that remains, nothing may be ordered
        offerings: offerings.length ? offerings : [undefined],
        note: 'BAJA',
        more: reasonPairs(request),
      };
    },
  };
}

const kindOf = ({ scope }: SummaryRequest) => ({ tipo_baja: tipoBaja(scope) });

/** Cancellation of a service with internet, or of its internet alone. */
export const cancellation: SummaryKind = {
  name: 'baja',
  note: 'Ten en cuenta que tu servicio se dará de baja en 24 horas y no podrás cancelar tu solicitud',
  consent: 'Confirmo que deseo dar de baja mi servicio',
  rows: ({ product, scope, remaining }, today) => [
    { label: 'Servicio a dar de baja', value: cancelledService(product, scope, true) },
    { label: 'Fecha de solicitud', value: toSlashedDay(today) },
    { label: 'Fecha de baja', value: toSlashedDay(addDays(today, 1)) },
    ...(isBundleProduct(product) && scope === 'partial' ? newPlans(product, remaining ?? {}) : []),
  ],
  hasOffer: ({ product, scope }) => scope === 'all' && !isOfBundle(product),
  filing: {
    spinner: {
      headerTitle: 'Baja de mi servicio',
      text: 'Estamos procesando la baja de tu servicio',
    },
    stopper: 'pending_baja',
    hasScope: true,
    staysUnsent: false,
  },
  sold: {
    fits: isQostInternetProduct,
    sale: (sale) => (sale.request.scope === 'partial' ? saleOfInternet(sale) : saleOfAll(sale)),
    blocks: () => ({ email: '' }),
  },
  confirmation: ({ product, scope }) => [
    `Hemos registrado tu solicitud de baja de tu <b>${filedService(product, scope)}</b>`,
    'Tu servicio se dará de baja en <b>24&nbsp;horas</b>',
  ],
  events: {
    viewed: (request, analytics) => {
      analytics.log('view_paso4_bajas_resumen', kindOf(request));
      analytics.pushWithOrigin('pageview', 'view', 'Baja - Resumen', {
        ...scopeDimension(request.scope),
        dimension14: request.reason.motivo,
      });
    },
    ticked: (request, analytics, isTicked) => {
      if (isTicked) analytics.log('bajas_click_confirmo', kindOf(request));
    },
    sent: (request, analytics) => {
      const { product, scope, reason } = request;
      const isBundle = isBundleProduct(product);
      const step = (isBundle ? 4 : 3) + (scope === 'partial' ? 1 : 0);
      analytics.log('bajas_click_finalizar_p4', kindOf(request));
      if (isQostInternetProduct(product)) return; // not reported for a request that goes out as a sale
      analytics.pushWithOrigin(
        isBundle ? 'Baja jx' : 'Baja hogar',
        'click',
        `Paso ${step}-Finalizar`,
        { ...scopeDimension(scope), dimension14: reason.motivo },
      );
    },
    confirmed: (request, analytics, dimension16) => {
      const { scope, reason } = request;
      // reported twice: with the scope in words, and as it is in addresses
      for (const [dimension, kind] of [
        [scopeDimension(scope), kindOf(request)],
        [{ dimension11: scope }, { tipo_baja: scope }],
      ]) {
        analytics.pushWithOrigin('pageview', 'view', 'Confirmacion baja', {
          ...dimension,
          dimension14: reason.motivo,
          dimension16,
        });
        analytics.log('view_paso5_confirmacion_bajas', { ...kind, codigo_pedido: dimension16 });
      }
    },
  },
};
