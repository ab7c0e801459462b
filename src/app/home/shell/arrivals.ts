import { ActivatedRouteSnapshot } from '@angular/router';
import { FooterData, FooterTabId } from '../../core/navigation/footer';

/** State of the footer after a page has been reached. */
export interface Arrival {
  /** Tab that is marked; null for none. */
  tab: FooterTabId | null;
  hasFooter: boolean;
  event?: string;
  /** Tab that is selected at once, as if tapped. */
  selects?: FooterTabId;
}

const LINK = '/intranet/deeplink/';

/** Exceptions for links: after all other links the footer looks as on the home, whichever page has opened. */
const LINKS: Readonly<Record<string, Partial<Arrival> | undefined>> = {
  asistencia: { selects: 'support' },
  zelkasistencia: { selects: 'support' },
  jugar: { selects: 'club' },
  jugarzel: { selects: 'club' },
  faqcomboplus: { tab: 'support' },
  'tips-educativos': { tab: 'support' },
  'refresh-decos': { tab: null },
  descubre: { hasFooter: false },
  'nateo-puertos': { hasFooter: false },
  'reset-factory': { hasFooter: false },
  'qpr-cplmovil-down': { hasFooter: false },
};

/**
 * State of the footer for a page. `url` is the address as it was asked for, before redirects. Only routes of
 * the signed-in area have a footer.
 */
export function arrivalAt(url: string, { data, params }: ActivatedRouteSnapshot): Arrival {
  const { footer, tab = 'home', footerEvent: event } = data as FooterData;
  if (footer !== undefined && url.startsWith(LINK))
    return { tab: 'home', hasFooter: true, ...LINKS[url.slice(LINK.length)] };
  return { tab, hasFooter: typeof footer === 'function' ? footer(params) : !!footer, event };
}
