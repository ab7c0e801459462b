import { requestSettings } from '../../../environments/requests';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { rowOf } from '../../core/row-of';
import { requestKind } from '../request-kinds';

const TERMS = 'Términos y condiciones';
const [SITE, OTHER_SITE] = requestSettings.termsSites;
const site = (path: string) => `${OTHER_SITE}/app-convergente/${path}/`;
const terms = (path: string) => site(`terminos-y-condiciones/${path}`);
const addOn = (page: string) => `${SITE}/app-convergente/terminos-condiciones/sva/${page}.html`;

/** What a customer accepts with a request. Some differ by the kind of service. */
const PAGES: Readonly<Record<string, string>> = {
  suspension: `${SITE}/app-convergente/suspension/`,
  cancellation: site('bajas'),
  'suspension2-postpago': terms('suspension/postpago'),
  'suspension2-hogar': terms('suspension/hogar-sin-internet'),
  'cancellation2-postpago': terms('baja/hogar-sin-internet-y-postpago'),
  'cancellation2-prepago': terms('baja/prepago'),
  'migration2-postpago': terms('migracion-de-plan/hogar-sin-internet-y-postpago'),
  'migration2-prepago': terms('migracion-de-plan/prepago'),
  temporal_suspension: terms('historico_suspension'),
  services_transfer: terms('historico_traslado'),
  robbery_suspensions: terms('historico_suspension_x_robo'),
  chip_replacements: terms('reposicion_sim'),
  cancel_additional_service: terms('baja_sva'),
  'bloque-de-canales': terms('contratacion_sva'),
  'decos-repetidores': terms('contratacion_sva'),
  'termycond-sva-alta': addOn('termcond_alta'),
  'termycond-sva-baja': addOn('termcond_baja'),
};

type Product = { productID: number } | null;

export function requestTerms(type: string, product: Product): { title: string; address: string } {
  const isSuspension = type === 'suspension2';
  const isShort = !isSuspension && isPrepaidProduct(product);
  const isHome = isSuspension && !isMobileProduct(product);
  const family = isHome ? 'hogar' : isShort ? 'prepago' : 'postpago';
  const own = rowOf(PAGES, type) ?? PAGES[`${type}-${family}`];
  const isNamed = !['cancellation2', 'migration2'].includes(type);
  return {
    title: (isNamed && requestKind(type)?.title) || TERMS,
    address: own ?? PAGES['cancellation2-postpago'], // whatever an address may ask for
  };
}
