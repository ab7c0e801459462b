import { knownCode } from '../../core/known-code';
import { formatFixedLineIdentifier, hasLandline } from '../../core/products/fixed-line';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct } from '../../core/products/product-types';
import { giftOf, planPrice } from '../../plans/home/offer-texts';
import { productTypeCatalog } from '../../plans/parts/product-type-catalog';
import { ChosenPlan, isDatabasePlan } from '../../plans/postpaid/chosen-plan.service';
import { asHomeOffer, DatabasePlan } from '../../plans/postpaid/database-plan';
import { dataOf } from '../../plans/postpaid/prepaid-plan-card.component';
import { inSoles } from '../../shared/pipes/soles.pipe';
import { IN_TWO_DAYS } from '../confirmation/confirmation-lines';
import { serviceInWords } from '../service-label';
import { isMovedByHand } from './migration-order';

type Row = readonly [label: string, text: string];

interface MigrationEnd {
  heading: string;
  /** With bold words. */
  lines: string[];
  rows: Row[];
  /** Where no row tells it. */
  code?: string;
}

/** What a customer reads once another plan was asked for. Code "0": there is none. */
export function migrationEnd(
  product: SelectedProduct | null,
  plan: ChosenPlan | null,
  uniqueCode: string,
  email: string | undefined,
): MigrationEnd {
  const heading = 'Solicitud enviada';
  const code = knownCode(uniqueCode);
  const codeRow: Row[] = code ? [['Código de atención:', code]] : [];
  if (!product || !plan) return { heading, lines: [], rows: codeRow };
  if (!isDatabasePlan(plan)) {
    const data = dataOf(plan);
    return {
      heading,
      lines: [
        isMovedByHand(product, plan)
          ? 'En un plazo máximo de 2 días hábiles se procesará tu solicitud'
          : 'Te llegará un correo en 48 horas confirmando si tu cambio de plan fue exitoso.',
      ],
      rows: code
        ? [
            [
              'Nuevo plan:',
              plan.price ? `${plan.nameShow}\n${inSoles(plan.price)}` : plan.nameShow,
            ],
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
      rows: [],
      code,
    };
  return {
    heading,
    lines: [
      'Te llegará un correo en 48 horas confirmando si tu nuevo plan requiere una visita técnica.',
    ],
    rows: [...homeRows(product, plan), ...codeRow],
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
    ...(gift ? [['Bono:', `${gift.what} x ${gift.time}`] as const] : []),
  ];
}
