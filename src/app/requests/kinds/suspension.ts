import { GtmDimensions } from '../../core/analytics/gtm.service';
import { toLimaIso, toSlashedDay } from '../../core/date-formats';
import { parseLocal } from '../../core/dates';
import { isQostInternetProduct } from '../../core/products/product-types';
import { getSalesAction } from '../../orders/event/sales-action';
import { addDays, countDays, DateRange } from '../calendar/suspension-range';
import { IN_TWO_DAYS } from '../confirmation/confirmation-lines';
import { SummaryRequest } from '../request-records.service';
import { scopeDimension } from '../scope-labels';
import { filedService, lineFormLabel, serviceInWords, suspendedService } from '../service-label';
import { reasonPairs } from './reason-pairs';
import { RequestSale, RequestSaleParts, SummaryKind, SummaryRow } from './summary-kind';

/** Reads the day of "2024-05-17 12:00:00.000": the time is midnight on a 12-hour clock. */
const dayOf = (moment: string | undefined) => parseLocal((moment ?? '').slice(0, 10));

/** First day of a suspension, the day on which the service is back, and the number of days between. */
function suspensionOf({ record }: SummaryRequest): DateRange & { days: number } {
  const range = { from: dayOf(record.initSuspensionDate), to: dayOf(record.endSuspensionDate) };
  return { ...range, days: countDays(range) - 1 };
}

/** Dimensions for each page of a suspension. */
export function suspensionEvents(request: SummaryRequest) {
  const { days } = suspensionOf(request);
  const periodo = `${days} dias`;
  const dimension14 = request.reason.motivo;
  return {
    periodo,
    dimensions: { dimension11: periodo, dimension14 },
    /** Dimensions for events that report the days as a number. */
    counted: { dimension11: days, dimension14 },
  };
}

const rows = (request: SummaryRequest, today: Date, service: SummaryRow): SummaryRow[] => {
  const { from, to, days } = suspensionOf(request);
  return [
    service,
    { label: 'Días de suspensión', value: `${days} días` },
    { label: 'Fecha de solicitud', value: toSlashedDay(today) },
    { label: 'Fecha de suspensión', value: toSlashedDay(from) },
    { label: 'Fecha de reconexión', value: toSlashedDay(to) },
  ];
};

const restTime = (request: SummaryRequest) => {
  const { from, to } = suspensionOf(request);
  return `Tu servicio estará suspendido desde el <b>${toSlashedDay(from)} hasta el ${toSlashedDay(addDays(to, -1))}</b>`;
};

const sale = ({ request }: RequestSale): RequestSaleParts => {
  const { product } = request;
  const { from, to } = suspensionOf(request);
  return {
    isTechnologyChanged: !!product.internetTechnology,
    service: (line) => ({
      action: getSalesAction('SUSPENSION', line, product),
      autoResumeDate: toLimaIso(to),
      initialDateForSuspension: toLimaIso(from),
      more: [{ key: 'programado', value: true }, ...reasonPairs(request)],
    }),
  };
};

const name = 'suspensión';
const filing = {
  stopper: 'pending_suspension',
  staysUnsent: true,
};
const consent = 'Confirmo que deseo suspender mi servicio';
const emailOf = ({ record }: SummaryRequest) => record.contactEmail ?? '';

/** Suspension of a service with internet. */
export const suspension: SummaryKind = {
  name,
  note: 'Tus servicios se suspenderán en la fecha indicada y no podrás cancelar tu solicitud',
  consent,
  rows: (request, today) =>
    rows(request, today, {
      label: 'Servicio a suspender',
      value: suspendedService(request.product, true),
    }),
  filing: {
    ...filing,
    spinner: { headerTitle: 'Suspensión', text: 'Estamos procesando tu suspensión' },
    hasScope: true,
  },
  sold: {
    fits: isQostInternetProduct,
    sale,
    // the dates include the day on which the service is back
    blocks: (request) => ({ email: emailOf(request), dates: suspensionOf(request) }),
  },
  confirmation: (request) => [
    `Hemos registrado tu solicitud de <b>suspensión</b> de tu <b>${filedService(request.product)}</b> por <b>${suspensionOf(request).days} días</b>`,
    restTime(request),
  ],
  events: {
    viewed: (request, analytics) => {
      const { dimensions, periodo } = suspensionEvents(request);
      analytics.pushWithOrigin('pageview', 'view', 'Baja - Resumen', {
        ...scopeDimension(request.scope),
        dimension14: request.reason.motivo,
      });
      analytics.log('view_paso2_suspension', { periodo });
      analytics.pushWithOrigin('pageview', 'view', 'Suspension paso - 2', dimensions);
    },
    sent: (request, analytics) => {
      if (isQostInternetProduct(request.product)) return; // not reported for a request that goes out as a sale
      const { dimensions, periodo } = suspensionEvents(request);
      analytics.log('suspension_click_finalizar_p2', { periodo });
      analytics.pushWithOrigin('Suspension', 'click', 'Finalizar', dimensions);
    },
    confirmed: (request, analytics, dimension16) => {
      const { dimensions, counted, periodo } = suspensionEvents(request);
      const view = (label: string, more: GtmDimensions) =>
        analytics.pushWithOrigin('pageview', 'view', label, { ...more, dimension16 });
      view('Suspension - paso 3', dimensions);
      analytics.log('view_paso3_suspension', { periodo });
      view('Suspensión - Paso 3', counted);
    },
  },
};

/** Suspension of a line, or of a service without internet. */
export const lineSuspension: SummaryKind = {
  name,
  note: 'Tu servicio se suspenderá en la fecha indicada y si deseas reactivar tu servicio comunicate con nuestros canales de atención.',
  consent,
  rows: (request, today) =>
    rows(request, today, {
      label: lineFormLabel('suspension2', request.product),
      value: serviceInWords(request.product),
    }),
  filing: {
    ...filing,
    spinner: { headerTitle: 'Suspender servicio', text: 'Estamos procesando tu solicitud' },
    hasScope: false,
  },
  sold: {
    fits: () => true,
    sale,
    blocks: (request) => {
      const { from, to } = suspensionOf(request);
      return { email: emailOf(request), dates: { from, to: addDays(to, -1) } };
    },
  },
  confirmation: (request) => [
    `Hemos registrado tu solicitud de Suspensión de tu linea <b>${serviceInWords(request.product)}</b> por <b>${suspensionOf(request).days} días</b>`,
    IN_TWO_DAYS,
    restTime(request),
  ],
  events: {
    viewed: (request, analytics) => {
      const { counted, periodo } = suspensionEvents(request);
      analytics.pushWithOrigin('pageview', 'view', 'SUSP - Paso 2', counted);
      analytics.log('view_paso2_suspension', { periodo });
    },
    ticked: (request, analytics) => {
      const { counted, periodo } = suspensionEvents(request);
      analytics.pushWithOrigin('suspension nuevo', 'click', 'checkbox 2', counted);
      analytics.log('suspension_click_confirmo', { periodo });
    },
    sent: (request, analytics) => {
      const { counted, periodo } = suspensionEvents(request);
      analytics.log('suspension_click_finalizar_p2', { periodo });
      analytics.pushWithOrigin('suspension nuevo', 'click', 'finalizar', counted);
    },
  },
};
