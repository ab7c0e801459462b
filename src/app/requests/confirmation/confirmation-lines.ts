import { toSlashedDay } from '../../core/date-formats';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { addDays } from '../calendar/suspension-range';
import { FirstRequest } from '../request-records.service';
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

/** With bold words. */
export function confirmationLines(request: FirstRequest, product: SelectedProduct): string[] {
  const service = `<b>${serviceName(product)}</b>`;
  if (request.type === 'cancellation')
    return [
      `Hemos registrado tu solicitud de baja de tu ${service}`,
      'Tu servicio se dará de baja en <b>24&nbsp;horas</b>',
    ];
  const { from, to, days } = suspensionOf(request);
  const last = toSlashedDay(addDays(to, -1));
  return [
    `Hemos registrado tu solicitud de <b>suspensión</b> de tu ${service} por <b>${days} días</b>`,
    `Tu servicio estará suspendido desde el <b>${toSlashedDay(from)} hasta el ${last}</b>`,
  ];
}
