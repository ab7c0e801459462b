import { selectedProductTitle } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isBundleProduct,
  isQostInternetProduct,
  ProductTypes,
} from '../../core/products/product-types';
import { rowOf } from '../../core/row-of';
import { ClientOrdersForm, ClientOrdersRequest } from '../client-orders-query';

/** Request as the back end sends it. Its dates are texts, and show unchanged. */
export interface ClientOrder {
  /** Kind of request; 3 is a plan that was changed in the store. Add-ons have several numbers. */
  tipo?: number | string;
  type?: number | string;
  tipoDesc?: string;
  estadoDesc?: string;
  dias?: number | string;
  productName?: string;
  fechaSolicitud?: string;
  fechaSuspension?: string;
  fechaReconexion?: string;
  fechaBaja?: string;
}

export interface RequestCard {
  title: string;
  icon: string;
  status: string;
  rows: readonly { label: string; value: string | number }[];
}

/** Title of a kind of request, and its icon from the menu. */
const KINDS: Readonly<Record<string, readonly [title: string, icon: string]>> = {
  SUSPENSION: ['Suspensión', 'suspended_service'],
  BAJA: ['Baja de servicio', 'cancel_service'],
  MIGRACION: ['Cambio de plan', 'modify_benefits'],
  'ALTA SVA': ['Otros', 'registered_requests'],
  OTROS: ['Otros', 'registered_requests'],
};
const STATES = {
  'EN PROCESO': 'En Proceso',
  COMPLETADO: 'Ejecutado',
  CANCELADO: 'Cancelado',
  OTROS: 'Otros',
};
const PRODUCTS = { MIGRACION: 'Servicio:', SUSPENSION: 'Producto:', BAJA: 'Producto:' };

/** True for what the store sells: plans and add-ons. */
export const isStoreOrder = ({ tipo, type, tipoDesc }: ClientOrder) =>
  Number(tipo ?? type) === 3 || tipoDesc === 'ALTA SVA';

/** Card of a request. `ownName` is the product's name, where the orders do not hold it. */
export function requestCard(order: ClientOrder, ownName?: string): RequestCard {
  const { tipoDesc = '', estadoDesc = '' } = order;
  const [title, icon] = rowOf(KINDS, tipoDesc) ?? ['', 'registered_requests'];
  return {
    title,
    icon: `assets/icon/svg/main-options/${icon}.svg`,
    status: rowOf(STATES, estadoDesc) ?? '',
    rows: [
      { label: 'Días:', value: order.dias },
      { label: rowOf(PRODUCTS, tipoDesc) ?? '', value: ownName ?? order.productName },
      { label: 'Fecha de Solicitud:', value: order.fechaSolicitud },
      { label: 'Fecha de Suspensión:', value: order.fechaSuspension },
      { label: 'Fecha de Reconexión:', value: order.fechaReconexion },
      { label: 'Fecha de baja:', value: order.fechaBaja },
    ].flatMap(({ label, value }) => (value ? [{ label, value }] : [])),
  };
}

/** Query for a product's requests, its form, and the `ownName` for their cards. */
export function ordersQueryFor(product: SelectedProduct): {
  request: ClientOrdersRequest;
  form: ClientOrdersForm;
  ownName?: string;
} {
  const isBundle = isBundleProduct(product);
  const isQost = isQostInternetProduct(product);
  const { originSystem = '', productID, identifier, phonesList = [], subProducts } = product;
  const { productType = '', publicId = '' } = (isQost && subProducts?.[0]) || {};
  const name = productID === ProductTypes.JX ? 'Zelkoran Total' : ownTitle(product);
  return {
    request: {
      originSystem,
      productID,
      identifierNumber: identifier,
      originProductType: isBundle ? 'JX' : 'HOGAR', // mobile lines are asked for as homes, too
      productType,
      publicId,
      mobilesJX: phonesList.map((line) => line.identifier),
    },
    form: isQost ? 'qost' : isBundle ? 'jx' : 'hogar',
    ownName: isQost || !identifier ? undefined : name,
  };
}

const ownTitle = (product: SelectedProduct) =>
  `${selectedProductTitle(product)} ${product.productName}`;
