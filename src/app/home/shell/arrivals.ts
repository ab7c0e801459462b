import { ActivatedRouteSnapshot } from '@angular/router';
import { FooterData, FooterTabId } from '../../core/navigation/footer';

/** What the shell does when a page has been reached. */
export interface Arrival {
  /** The marked tab, or none. */
  tab: FooterTabId | null;
  hasFooter: boolean;
  event?: string;
  /** A tab that a link selects as a tap would. */
  selects?: FooterTabId;
}

const LINK = '/intranet/deeplink/';

/** Whoever comes by a link sees the footer as on the home, whatever page it leads to; but for these. */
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

/** `url` as it was asked for, before redirects. Only the signed-in area has a footer: its route says so. */
export function arrivalAt(url: string, { data, params }: ActivatedRouteSnapshot): Arrival {
  const { footer, tab = 'home', footerEvent: event } = data as FooterData;
  if (footer !== undefined && url.startsWith(LINK))
    return { tab: 'home', hasFooter: true, ...LINKS[url.slice(LINK.length)] };
  return { tab, hasFooter: typeof footer === 'function' ? footer(params) : !!footer, event };
}
