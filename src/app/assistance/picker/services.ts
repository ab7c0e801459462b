import { BundledService, bundleHas } from '../../core/products/bundle-services';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, ProductTypes as P } from '../../core/products/product-types';
import { rowOf } from '../../core/row-of';
import { ServiceKinds } from '../fault-codes';

export interface ServiceOption {
  label: string;
  value: BundledService;
  imgSrc: string;
  /** Kinds of product that can have the service. */
  of: readonly number[];
  /** Mobile line of a bundle. */
  line?: ContractedProduct;
}

const FOLDER = 'assets/icon/svg/traza/';

const SERVICES: readonly ServiceOption[] = [
  {
    label: 'Internet',
    value: ServiceKinds.broadband,
    imgSrc: `${FOLDER}asistencia_wifi.svg`,
    of: [P.JX, P.TRIO, P.DUO_INTERNET_FIJO, P.DUO_TV_INTERNET, P.INTERNET_ROUTER, P.INTERNET_KETU],
  },
  {
    label: 'TV',
    value: ServiceKinds.cableTv,
    imgSrc: `${FOLDER}asistencia_tv.svg`,
    of: [P.JX, P.TRIO, P.DUO_TV_FIJO, P.DUO_TV_INTERNET, P.TV],
  },
  {
    label: 'Fija',
    value: ServiceKinds.landline,
    imgSrc: `${FOLDER}asistencia_fija.png`,
    of: [P.JX, P.TRIO, P.DUO_TV_FIJO, P.DUO_INTERNET_FIJO, P.FIJO],
  },
  {
    label: 'Red Móvil',
    value: ServiceKinds.mobile,
    imgSrc: `${FOLDER}asistencia_movil.png`,
    of: [P.JX, P.POSTPAGO, P.RODIVED, P.PREPAGO, P.POSTPAGO_JX],
  },
];

/** Services of a product that can be diagnosed. In a bundle each mobile line is one of them. */
export function servicesOf(
  product: Pick<SelectedProduct, 'productID' | 'productInfo' | 'phonesList'>,
): readonly ServiceOption[] {
  const offered = SERVICES.filter(({ of }) => of.includes(product.productID));
  if (!isBundleProduct(product)) return offered;
  return offered
    .filter(({ value }) => bundleHas(product, value))
    .flatMap((service) =>
      service.value === 'mobile'
        ? product.phonesList!.map((line) => ({ ...service, line }))
        : [service],
    );
}

/** Services by the names that the call service beside the app uses in its links. */
const OF_LINK: Readonly<Record<string, string | undefined>> = {
  autodiagnóstico_internet_hogar: ServiceKinds.broadband,
  autodiagnóstico_tv_hogar: ServiceKinds.cableTv,
  autodiagnóstico_internet_post: ServiceKinds.mobile,
  autodiagnostico_internet_prepago: ServiceKinds.mobile,
};

export const serviceOfLink = (parameter = '') => rowOf(OF_LINK, parameter);

/** True when the television comes over the internet. */
export const validarUsuIPTV = ({ internetTechnology, subProducts }: SelectedProduct): boolean =>
  internetTechnology === 'FTTH' &&
  !!subProducts?.some(
    ({ productType, serviceTechnology }) =>
      productType === ServiceKinds.cableTv && serviceTechnology === 'IPTV',
  );
