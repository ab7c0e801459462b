import { links } from '../../../environments/links';
import { schemeOf } from '../../core/links/link-opener.service';

const { brandSite, operatorWeb } = links;
const SITES = [brandSite, operatorWeb].map((site) => {
  const { protocol, host } = new URL(site);
  return { start: `${protocol}//`, name: host.replace(/^www\./, '') };
});

/** Whether an origin is one of the operator's: its sites, and the hosts below their names. */
export const isOperators = (origin: string): boolean =>
  SITES.some(
    ({ start, name }) =>
      origin === start + name || (origin.startsWith(start) && origin.endsWith(`.${name}`)),
  );

/** What a frame may show: pages that travel sealed, and those of the local back end. */
export function isFrameable(address: string): boolean {
  const scheme = schemeOf(address);
  return scheme === 'https:' || (scheme === 'http:' && isOperators(new URL(address).origin));
}
