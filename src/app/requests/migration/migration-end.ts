import { inject } from '@angular/core';
import { knownCode } from '../../core/known-code';
import { formatFixedLineIdentifier, hasLandline } from '../../core/products/fixed-line';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { giftOf, planPrice } from '../../plans/home/offer-texts';
import { getSimpleName } from '../../plans/mobile/offers/plan-name';
import { productTypeCatalog } from '../../plans/parts/product-type-catalog';
import { ChosenPlan, isDatabasePlan } from '../../plans/postpaid/chosen-plan.service';
import { asHomeOffer, DatabasePlan } from '../../plans/postpaid/database-plan';
import { dataOf } from '../../plans/postpaid/prepaid-plan';
import { inSoles } from '../../shared/pipes/soles.pipe';
import { RouteParameters } from '../../shared/result/result-route';
import { Result } from '../../shared/result/result.page';
import { closeRequest } from '../confirmation/close-request';
import { IN_TWO_DAYS } from '../confirmation/confirmation-lines';
import { RequestRecordsService } from '../request-records.service';
import { serviceInWords } from '../service-label';
import { MigrationEvents } from './migration-events.service';
import { isMovedByHand } from './migration-order';

type Row = readonly [label: string, text: string];

/** Says that the change of plan is on its way. */
export function migrationFiled({ uniqueCode }: RouteParameters): Result {
  const events = inject(MigrationEvents);
  const request = inject(RequestRecordsService).filed.current;
  const { product = null, plan = null } = request ?? {};
  if (plan) events.end(plan, uniqueCode, request);
  const button =
    isMobileProduct(product) && !isPrepaidProduct(product)
      ? 'Volver a mi línea'
      : 'Volver al inicio';
  return {
    header: { title: 'Confirmación', control: 'none' },
    picture: 'assets/icon/svg/capl/icon-success-2.svg',
    ...migrationEnd(product, plan, uniqueCode, request?.email),
    buttons: { [button]: closeRequest(() => events.close(plan, uniqueCode)) },
  };
}

/** Text of the confirmation. The code "0" means that there is none. */
function migrationEnd(
  product: SelectedProduct | null,
  plan: ChosenPlan | null,
  uniqueCode: string,
  email: string | undefined,
): Pick<Result, 'heading' | 'lines' | 'facts' | 'attentionCode'> {
  const heading = 'Solicitud enviada';
  const code = knownCode(uniqueCode);
  const codeRow: Row[] = code ? [['Código de atención:', code]] : [];
  if (!product || !plan) return { heading, facts: codeRow };
  if (!isDatabasePlan(plan)) {
    const data = dataOf(plan);
    const name = getSimpleName(plan.name) || plan.nameShow;
    return {
      heading,
      lines: [
        isMovedByHand(product, plan)
          ? 'En un plazo máximo de 2 días hábiles se procesará tu solicitud'
          : 'Te llegará un correo en 48 horas confirmando si tu cambio de plan fue exitoso.',
      ],
      facts: code
        ? [
            ['Nuevo plan:', plan.price ? `${name}\n${inSoles(plan.price)}` : name],
            ...(data ? [['Datos:', data] as const] : []),
            ...(email ? [['Correo:', email] as const] : []),
            ['Línea:', spaceLines(product.identifier)],
            ...codeRow,
          ]
        : [],
    };
  }
  if (isMobileProduct(product))
    return {
      heading: 'Pedido exitoso',
      lines: [
        `Hemos registrado la solicitud de cambio de plan tu línea <b>${serviceInWords(product)}</b>`,
        IN_TWO_DAYS,
      ],
      attentionCode: code,
    };
  return {
    heading,
    lines: [
      'Te llegará un correo en 48 horas confirmando si tu nuevo plan requiere una visita técnica.',
    ],
    facts: [...homeRows(product, plan), ...codeRow],
  };
}

function homeRows(product: SelectedProduct, plan: DatabasePlan): Row[] {
  const { productID, department, identifier } = product;
  const offer = asHomeOffer(plan);
  const gift = giftOf(offer);
  const { discount, time } = planPrice(offer);
  return [
    ['Nuevo plan:', productTypeCatalog[plan.icon]?.name ?? ''],
    [
      hasLandline(productID) ? 'Línea:' : 'Cuenta financiera:',
      formatFixedLineIdentifier(department, identifier, productID),
    ],
    ...(discount ? [['Descuento:', `${inSoles(discount)} ${time}`.trim()] as const] : []),
    ...(gift ? [['Bono:', `${gift.amount} x ${gift.time}`] as const] : []),
  ];
}
