import { links } from '../../../environments/links';
import { rowOf } from '../../core/row-of';

/** Pages of the operator's services site, by the kind of terms that a page opens. */
const TERMS_PAGES: Readonly<Record<string, string>> = {
  sva: 'terminos-y-condiciones-2/',
  device: 'terminos-y-condiciones-3/',
  'upselling-postpago': 'terminos-y-condiciones-capl-movil',
  'package-postpago': 'terminos-y-condiciones-paquetes-postpago',
  'politica-combo': 'politicas-de-privacidad-comboplus/',
  'politica-star': 'politicas-de-privacidad-comboplus/',
  'tyc-combo': 'terminos-y-condiciones-comboplus/',
  'tyc-star': 'terminos-y-condiciones-comboplus/',
  'promociones-combo': 'promociones-y-novedades-comboplus/',
  'promociones-star': 'promociones-y-novedades-comboplus/',
  'politica-zunfo': 'politica-privacidad-zunfo/',
  'tyc-zunfo': 'terminos-y-condiciones-zunfo/',
  'promociones-zunfo': 'promociones-zunfo/',
};

export function termsPage(type: string): string {
  const page = rowOf(TERMS_PAGES, type) ?? 'terminos-y-condiciones-1/';
  return `${links.servicesSite}/app-convergente/${page}`;
}

/** True for the terms of a partner, which the customer can read but not refuse. */
export const isPartnerTerms = (type: string) =>
  /^(politica|tyc|promociones)-(combo|star|zunfo)$/.test(type);
