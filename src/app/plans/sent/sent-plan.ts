import { knownCode } from '../../core/known-code';
import { formatFixedLineIdentifier } from '../../core/products/fixed-line';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems } from '../../core/products/product-types';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { Fact } from '../../shared/facts/facts.component';
import { giftOf, planPrice } from '../home/offer-texts';
import { OrderedMobileOffer } from '../mobile/mobile-offer';

/** Texts that confirm a plan change. */
export interface SentPlan {
  heading: string;
  lines: string[];
  rows: Fact[];
  /** Code to show below the lines; empty when the rows hold it. */
  code: string;
}

/** Texts that confirm a home plan. They differ between the two back offices. */
export function sentHomePlan(offer: SelectedOffer, product: SelectedProduct): SentPlan {
  const { uniqueCode, productShortName = '', moreDetails } = offer;
  const code = knownCode(uniqueCode);
  const heading = 'Solicitud enviada';
  if (product.originSystem !== OriginSystems.QOST)
    return {
      heading,
      lines: [
        'Tu nuevo plan se activará en <b>01 día hábil.</b>',
        'En caso necesites visita técnica, podría tardar hasta <b>05 días hábiles.</b>',
      ],
      rows: [],
      code,
    };
  const { department, identifier, productID } = product;
  const line = formatFixedLineIdentifier(department, identifier, productID);
  const gift = offer.hasBono && giftOf(offer);
  const { discount } = planPrice(offer);
  return {
    heading,
    lines: [
      moreDetails?.needsScheduling
        ? 'Te llegará un correo en 48&nbsp;horas confirmando la visita técnica en 5 días hábiles.'
        : 'Tu nuevo plan se activará dentro de 1 día hábil.',
    ],
    rows: [
      ['Nuevo plan:', productShortName],
      [line === identifier ? 'Cuenta financiera:' : 'Línea:', line],
      ['Descuento:', discount && `S/ ${discount.toFixed(2)}`],
      ['Bono:', gift && `${gift.amount} x ${gift.time}`],
      ['Código de atención:', code],
    ],
    code: '',
  };
}

export function sentMobilePlan(offer: OrderedMobileOffer, product: SelectedProduct): SentPlan {
  const { bono, bonoMovilQuantity, bonoMovilExpiration, uniqueCode } = offer;
  return {
    heading: 'Tu solicitud se envió con éxito',
    lines: [
      `El nuevo plan y beneficios para tu línea ${spaceLines(product.publicId ?? '')} se activarán en tu siguiente ciclo`,
      bono
        ? `Por esta solicitud recibiras un bono de ${bonoMovilQuantity} adicionales por ${bonoMovilExpiration}`
        : '',
      'Te enviaremos un correo de confirmación en unos minutos.',
    ],
    rows: [],
    code: knownCode(uniqueCode),
  };
}
