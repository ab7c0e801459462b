import { requestSettings } from '../../../environments/requests';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { rowOf } from '../../core/row-of';
import { requestKind, RequestType } from '../request-kinds';

const TERMS = 'Términos y condiciones';
const [SITE, OTHER_SITE] = requestSettings.termsSites;
const site = (path: string) => `${OTHER_SITE}/app-convergente/${path}/`;
const terms = (path: string) => site(`terminos-y-condiciones/${path}`);
const addOn = (page: string) => `${SITE}/app-convergente/terminos-condiciones/sva/${page}.html`;

type Family = 'hogar' | 'postpago' | 'prepago';
/** Terms of a cancellation; they also show for an unknown name in the address. */
const CANCELLATION_TERMS = terms('baja/hogar-sin-internet-y-postpago');

/** Terms that a customer accepts with a request. Some differ by the kind of service. */
const PAGES: Readonly<Record<RequestType, string | Readonly<Record<Family, string>>>> = {
  suspension: `${SITE}/app-convergente/suspension/`,
  cancellation: site('bajas'),
  migration: CANCELLATION_TERMS,
  suspension2: {
    hogar: terms('suspension/hogar-sin-internet'),
    postpago: terms('suspension/postpago'),
    prepago: terms('suspension/postpago'),
  },
  cancellation2: {
    hogar: CANCELLATION_TERMS,
    postpago: CANCELLATION_TERMS,
    prepago: terms('baja/prepago'),
  },
  migration2: {
    hogar: terms('migracion-de-plan/hogar-sin-internet-y-postpago'),
    postpago: terms('migracion-de-plan/hogar-sin-internet-y-postpago'),
    prepago: terms('migracion-de-plan/prepago'),
  },
  temporal_suspension: terms('historico_suspension'),
  services_transfer: terms('historico_traslado'),
  robbery_suspensions: terms('historico_suspension_x_robo'),
  chip_replacements: terms('reposicion_sim'),
  cancel_additional_service: terms('baja_sva'),
  'bloque-de-canales': terms('contratacion_sva'),
  'decos-repetidores': terms('contratacion_sva'),
  'reconexion-apc': CANCELLATION_TERMS,
};
const ADD_ONS: Readonly<Record<string, string>> = {
  'termycond-sva-alta': addOn('termcond_alta'),
  'termycond-sva-baja': addOn('termcond_baja'),
};

type Product = { productID: number } | null;

export function requestTerms(type: string, product: Product): { title: string; address: string } {
  const mobile = isPrepaidProduct(product) ? 'prepago' : 'postpago';
  const family = isMobileProduct(product) ? mobile : 'hogar';
  const page = rowOf(PAGES, type) ?? rowOf(ADD_ONS, type) ?? CANCELLATION_TERMS;
  const isNamed = !['cancellation2', 'migration2'].includes(type);
  return {
    title: (isNamed && requestKind(type)?.title) || TERMS,
    address: typeof page === 'object' ? page[family] : page,
  };
}
