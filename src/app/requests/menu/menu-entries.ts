import { bundleHas } from '../../core/products/bundle-services';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypeChecker } from '../../core/products/product-type-checker';
import { isBundleProduct, isMobileProduct, ProductTypes } from '../../core/products/product-types';
import { copiesOf } from './copies';
import { RequestEntry } from './request-list.component';

export type MenuKey =
  | 'addNewLine'
  | 'changeNumber'
  | 'contracts'
  | 'transferService'
  | 'suspension'
  | 'cancelServiceAdditional'
  | 'makeClaim'
  | 'callsTraffic'
  | 'cancellation'
  | 'modifyPostpago'
  | 'registeredRequests'
  | 'historyRequests';

export interface MenuEntry extends RequestEntry<MenuKey> {
  detail: string;
  /** Event of a tap, for analytics. */
  event?: string;
  label?: string;
  /** True for an entry that shows earlier requests; the others begin a new one. */
  isRegister?: boolean;
}

const { DUO_TV_FIJO, DUO_TV_INTERNET, FIJO, INTERNET_KETU, INTERNET_ROUTER, TV } = ProductTypes;
const { POSTPAGO, POSTPAGO_JX, PREPAGO, RODIVED } = ProductTypes;

/** Kinds of product whose menu does not have the entry. */
const WITHOUT: Partial<Record<MenuKey, readonly number[]>> = {
  changeNumber: [INTERNET_KETU, INTERNET_ROUTER, TV, DUO_TV_INTERNET],
  transferService: [POSTPAGO, PREPAGO, RODIVED],
  suspension: [PREPAGO, RODIVED],
  cancelServiceAdditional: [POSTPAGO, PREPAGO, RODIVED],
  registeredRequests: [DUO_TV_FIJO, FIJO, TV, PREPAGO, RODIVED, POSTPAGO],
};

const ENTRIES: readonly MenuEntry[] = [
  {
    key: 'addNewLine',
    title: 'Añadir una nueva línea',
    detail: 'Obtén una nueva línea móvil o fija',
    icon: 'add_new_line',
    event: 'solicitudes_linea_añadir_linea_click',
    label: 'añadir una nueva linea',
  },
  {
    key: 'changeNumber',
    title: 'Cambiar mi número actual',
    detail: 'Obtén un nuevo número para tu línea',
    icon: 'change_number',
    event: 'solicitudes_linea_cambiar_numero_click',
    label: 'cambiar mi numero actual',
  },
  {
    key: 'contracts',
    title: 'Descargar mis contratos',
    detail: 'Visualiza tus contratos con Zelkoran',
    icon: 'download_contracts',
    event: 'solicitudes_linea_descargar_contrato_click',
  },
  {
    key: 'transferService',
    title: 'Trasladar servicios a otro domicilio',
    detail: 'Mueve todos tus servicios a un nuevo hogar',
    icon: 'transfer_service',
    event: 'solicitudes_trasladar_click',
    label: 'trasladar servicios a otro domicilio',
  },
  {
    key: 'suspension',
    title: 'Suspender servicio temporalmente',
    detail: 'Pon en pausa tus servicios hasta por 60 días',
    icon: 'suspended_service',
    event: 'solicitudes_suspension_click',
    label: 'suspender mi servicio temporalmente',
  },
  {
    key: 'cancelServiceAdditional',
    title: 'Cancelar mis servicios adicionales',
    detail: 'Cancela decos, repetidores y/o bloques de canales',
    icon: 'cancel_service',
    event: 'solicitudes_cancelar_sva_click',
    label: 'cancelar mi servicio adicional',
  },
  {
    key: 'makeClaim',
    title: 'Realizar queja, reclamo o apelación',
    detail: 'Reporta alguna incidencia con tus servicios',
    icon: 'make_claim',
    event: 'solicitudes_realizar_queja_click',
    label: 'realizar queja, reclamo o apelacion',
  },
  {
    key: 'callsTraffic',
    title: 'Tráfico de llamadas',
    detail: 'Obten el detalle de tus llamadas',
    icon: 'add_new_line_upd',
    event: 'solicitudes_linea_trafico_llamadas_click',
    label: 'trafico de llamadas',
  },
  {
    key: 'cancellation',
    title: 'Gestionar la baja de mi servicio',
    detail: 'Solicita cambios en tus servicios',
    icon: 'cancel_service',
    event: 'solicitudes_baja_click',
    label: 'dar de baja a mi servicio',
  },
  {
    key: 'modifyPostpago',
    title: 'Modificar mis beneficios',
    detail: 'Solicitar cambios en mis servicios',
    icon: 'modify_benefits',
    label: 'modificar mis beneficios',
  },
  {
    key: 'registeredRequests',
    title: 'Mis solicitudes registradas',
    detail: 'Dale seguimiento a tus solicitudes registradas',
    icon: 'registered_requests',
    event: 'solicitudes_mis_solicitudes_click',
    label: 'mis solicitudes registradas',
    isRegister: true,
  },
  {
    key: 'historyRequests',
    title: 'Ver mi historial de solicitudes',
    detail: 'Obtén detalle histórico de todas tus solicitudes',
    icon: 'history_requests',
    event: 'solicitudes_historial_click',
    label: 'ver mi historial de solicitudes',
    isRegister: true,
  },
];

type Product = Pick<SelectedProduct, 'productID' | 'svaContracts' | 'productInfo' | 'phonesList'>;

/** True when the product has a telephone, and so records of its calls. */
function hasCalls(product: Product): boolean {
  const kind = new ProductTypeChecker(product.productID);
  if (kind.isJX()) return bundleHas(product, 'landline') || bundleHas(product, 'mobile');
  return kind.isPre() || kind.isPostpago() || kind.hasFijo();
}

/** Menu of a product. */
export function menuEntries(product: Product, isLoggedInByCode: boolean): MenuEntry[] {
  const { productID, svaContracts } = product;
  const shows: Partial<Record<MenuKey, boolean>> = {
    contracts: productID !== POSTPAGO_JX && productID <= INTERNET_KETU,
    cancelServiceAdditional: !!svaContracts?.length,
    callsTraffic: !isLoggedInByCode && hasCalls(product),
    modifyPostpago: productID === POSTPAGO,
    historyRequests: copiesOf(product).length > 0,
  };
  const line = isMobileProduct(product)
    ? 'móvil'
    : isBundleProduct(product)
      ? 'móvil o fija'
      : 'fija';
  return ENTRIES.filter(
    ({ key }) => (shows[key] ?? true) && !WITHOUT[key]?.includes(productID),
  ).map((entry) => ({
    ...entry,
    icon: `assets/icon/svg/main-options/${entry.icon}.svg`,
    detail: entry.key === 'changeNumber' ? `${entry.detail} ${line}` : entry.detail,
  }));
}

/** True for products that are suspended and cancelled with the form for lines. */
export const usesLineForm = ({ productID }: { productID: number }) =>
  [POSTPAGO, TV, FIJO, DUO_TV_FIJO].some((kind) => kind === productID);
