import { links } from '../../../environments/links';
import { schemeOf } from '../../core/links/link-opener.service';

const { brandSite, operatorWeb, paymentCallback, furtherSites } = links;
const SITES = [brandSite, operatorWeb].map((site) => {
  const { protocol, host } = new URL(site);
  return { start: `${protocol}//`, name: host.replace(/^www\./, '') };
});
const OTHERS = [paymentCallback, ...furtherSites].map((site) => new URL(site).origin);

/** True for an origin of the operator: one of its sites, a subdomain of them, or a further site from the settings. */
export const isOfOperator = (origin: string): boolean =>
  OTHERS.includes(origin) ||
  SITES.some(
    ({ start, name }) =>
      origin === start + name || (origin.startsWith(start) && origin.endsWith(`.${name}`)),
  );

/** True for an address that a frame may show: https, or a page of the local back end. */
export function isFrameable(address: string): boolean {
  const scheme = schemeOf(address);
  return scheme === 'https:' || (scheme === 'http:' && isOfOperator(new URL(address).origin));
}
