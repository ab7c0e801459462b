import { links } from '../../../environments/links';
import { ProductTypeChecker } from '../../core/products/product-type-checker';
import { OriginSystems } from '../../core/products/product-types';

const termsPage = (name: string) =>
  `${links.servicesSite}/app-convergente/terminos-condiciones/${name}/`;

export interface CallsTrafficOption {
  /** Transaction type of the request. */
  id: string;
  label: string;
  /** Word for the option in its events. */
  kind: string;
  value: { confirmation: string; termsAndConditionsUrl: string };
}

/** Options for the records of a line's calls. */
export const CallsTrafficOptionTable = {
  optionA: {
    id: 'AFILIACION_FACTURACION_LLAMADAS',
    label: 'Afiliación al detalle de llamadas salientes',
    kind: 'afiliacion',
    value: {
      confirmation: 'afiliación al detalle de llamadas salientes para tus siguientes recibos',
      termsAndConditionsUrl: termsPage('facturaciona-llamada-saliente-mensual'),
    },
  },
  optionB: {
    id: 'REGISTRO_LLAMADAS_SALIENTES',
    label: 'Detalle de llamadas salientes de 1 recibo pasado',
    kind: 'detalle1',
    value: {
      confirmation: 'detalle de llamadas salientes de un recibo pasado',
      termsAndConditionsUrl: termsPage('facturacionb-llamada-saliente'),
    },
  },
  optionC: {
    id: 'REGISTRO_LLAMADAS_ENTRANTES',
    label: 'Detalle de llamadas entrantes de 2 meses anteriores',
    kind: 'detalle2',
    value: {
      confirmation: 'detalle de llamadas entrantes de tus últimos dos recibos',
      termsAndConditionsUrl: termsPage('llamadas-entrantes-ultimos-2meses'),
    },
  },
} as const satisfies Record<string, CallsTrafficOption>;

const { optionA, optionB, optionC } = CallsTrafficOptionTable;

interface Line {
  productID: number;
  originSystem?: string;
}

export function optionsFor({ productID, originSystem }: Line): readonly CallsTrafficOption[] {
  const kind = new ProductTypeChecker(productID);
  if (kind.isPre()) return [optionC];
  if (kind.isPostpago() || kind.isPostpagoJx()) return [optionA, optionB, optionC];
  if (!kind.hasFijo()) return [];
  return originSystem === OriginSystems.QOST ? [optionA, optionB] : [optionA, optionB, optionC];
}

/** True for the subscription of a home service, which is sold. Every other option is only a request to the operator. */
export function isSold(option: CallsTrafficOption, { productID }: Line): boolean {
  const kind = new ProductTypeChecker(productID);
  return option.id === optionA.id && !kind.isPostpago() && !kind.isPostpagoJx();
}
