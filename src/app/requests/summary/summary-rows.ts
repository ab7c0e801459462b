import { toSlashedDay } from '../../core/date-formats';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, OriginSystems } from '../../core/products/product-types';
import { PartialDetailReply } from '../../orders/sale-replies';
import { FIXED_PLANS } from '../../plans/parts/remaining-plan.component';
import { addDays } from '../calendar/suspension-range';
import { SummaryRequest, RemainingPlans } from '../request-records.service';
import {
  cancelledService,
  serviceInWords,
  lineFormLabel,
  suspendedService,
} from '../service-label';
import { suspensionOf } from '../suspension-events';

export interface SummaryRow {
  label: string;
  value: string;
}

/** What a customer agrees to. */
export function summaryRows(request: SummaryRequest, today: Date): SummaryRow[] {
  const { product, remaining } = request;
  const asked = { label: 'Fecha de solicitud', value: toSlashedDay(today) };
  if (request.type !== 'cancellation') {
    const { from, to, days } = suspensionOf(request);
    const isShort = request.type === 'suspension2';
    return [
      {
        label: isShort ? lineFormLabel(request.type, product) : 'Servicio a suspender',
        value: isShort ? serviceInWords(product) : suspendedService(product, true),
      },
      { label: 'Días de suspensión', value: `${days} días` },
      asked,
      { label: 'Fecha de suspensión', value: toSlashedDay(from) },
      { label: 'Fecha de reconexión', value: toSlashedDay(to) },
    ];
  }
  return [
    { label: 'Servicio a dar de baja', value: cancelledService(product, request.scope, true) },
    asked,
    { label: 'Fecha de baja', value: toSlashedDay(addDays(today, 1)) },
    ...(isBundleProduct(product) && request.scope === 'partial'
      ? newPlans(product, remaining ?? {})
      : []),
  ];
}

function newPlans(product: SelectedProduct, { home, mobile }: RemainingPlans): SummaryRow[] {
  const isQost = product.originSystem === OriginSystems.QOST;
  const lines = product.phonesList ?? [];
  const value = isQost ? planAndPrice(mobile) : FIXED_PLANS['plan-mobile'].name;
  return [
    {
      label: 'Nuevo plan Hogar',
      value: isQost ? planAndPrice(home) : FIXED_PLANS['plan-hogar'].name,
    },
    ...lines.map(({ identifier }) => ({
      label: lines.length > 1 ? `Plan móvil: ${spaceLines(identifier)}` : 'Nuevo plan Móvil',
      value,
    })),
  ];
}

const planAndPrice = (reply?: PartialDetailReply | null) =>
  `${reply?.offer?.productName ?? ''} S/${Number(reply?.offer?.productPriceWithTax).toFixed(2)}`;
