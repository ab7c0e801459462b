import { links } from '../../../environments/links';
import { schemeOf } from '../../core/links/link-opener.service';

const { brandSite, operatorWeb, paymentCallback, furtherSites } = links;
const SITES = [brandSite, operatorWeb].map((site) => {
  const { protocol, host } = new URL(site);
  return { start: `${protocol}//`, name: host.replace(/^www\./, '') };
});
const OTHERS = [paymentCallback, ...furtherSites].map((site) => new URL(site).origin);

/** Whether an origin is one of the operator's: its sites, the hosts below their names, and those it has named. */
export const isOperators = (origin: string): boolean =>
  OTHERS.includes(origin) ||
  SITES.some(
    ({ start, name }) =>
      origin === start + name || (origin.startsWith(start) && origin.endsWith(`.${name}`)),
  );

/** What a frame may show: pages that travel sealed, and those of the local back end. */
export function isFrameable(address: string): boolean {
  const scheme = schemeOf(address);
  return scheme === 'https:' || (scheme === 'http:' && isOperators(new URL(address).origin));
}
