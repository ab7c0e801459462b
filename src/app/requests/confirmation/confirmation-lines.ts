import { toSlashedDay } from '../../core/date-formats';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { addDays } from '../calendar/suspension-range';
import { SummaryRequest, FiledRequest } from '../request-records.service';
import { cancelledService, serviceInWords } from '../service-label';
import { suspensionOf } from '../suspension-events';

const { TRIO, DUO_TV_INTERNET, DUO_INTERNET_FIJO, INTERNET_KETU, INTERNET_ROUTER, JX } =
  ProductTypes;

/** What a product is called at the end, and whether its number is a telephone number. */
const NAMES = new Map<number, readonly [name: string, isPhone: boolean]>([
  [TRIO, ['Vazu', true]],
  [DUO_TV_INTERNET, ['Duo Internet TV', false]],
  [DUO_INTERNET_FIJO, ['Duo Internet Fijo', true]],
  [INTERNET_KETU, ['Internet', false]],
  [INTERNET_ROUTER, ['Internet', false]],
]);

function serviceName({ productID, identifier, department }: SelectedProduct): string {
  if (productID === JX) return 'Zelkoran Total';
  const [name, isPhone] = NAMES.get(productID) ?? [];
  if (!name) return '';
  return `${name} ${isPhone ? formatAreaCodeIdentifier(department, identifier) : identifier}`;
}

export const IN_TWO_DAYS =
  'Te llegará un comunicado a tu correo en el plazo de <b>48&nbsp;horas</b>';

/** With bold words. */
export function confirmationLines(request: SummaryRequest): string[] {
  const { product } = request;
  if (request.type === 'cancellation')
    return [
      `Hemos registrado tu solicitud de baja de tu <b>${cancelledService(product, request.scope, true)}</b>`,
      'Tu servicio se dará de baja en <b>24&nbsp;horas</b>',
    ];
  const { from, to, days } = suspensionOf(request);
  const time = `Tu servicio estará suspendido desde el <b>${toSlashedDay(from)} hasta el ${toSlashedDay(addDays(to, -1))}</b>`;
  if (request.type === 'suspension2')
    return [
      `Hemos registrado tu solicitud de Suspensión de tu linea <b>${serviceInWords(product)}</b> por <b>${days} días</b>`,
      IN_TWO_DAYS,
      time,
    ];
  return [
    `Hemos registrado tu solicitud de <b>suspensión</b> de tu <b>${serviceName(product)}</b> por <b>${days} días</b>`,
    time,
  ];
}

/** Of copies of records: what they are called at the end. */
const COPIES = new Map([
  ['temporal_suspension', 'historial de suspensiones'],
  ['services_transfer', 'traslado de tus servicios'],
  ['robbery_suspensions', 'historial de suspensión y bloqueo por robo'],
  ['chip_replacements', 'historial de reposición de simcard'],
]);

export function filedConfirmationLines({ type, service, addOn }: FiledRequest): string[] {
  const copy = COPIES.get(type);
  const line = `<b>${service}</b>`;
  if (copy) return [`Hemos registrado la solicitud de ${copy} para tu línea ${line}`, IN_TWO_DAYS];
  return [
    addOn
      ? `Hemos registrado tu solicitud de baja de tu <b>${addOn}</b> de tu servicio ${line}`
      : `Hemos <b>registrado</b> tu solicitud de baja de tu ${line}`,
    IN_TWO_DAYS,
  ];
}
