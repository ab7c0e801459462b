import { MenuTabs } from './footer-tabs';
import { FooterHideList } from './footer-hide-list';

const {
  MENU_TAB_SUMMARY,
  MENU_TAB_UP_TO_DATE,
  MENU_TAB_ASSISTANCE_TRAZA,
  MENU_TAB_STORE,
  MENU_TAB_ZELKORAN_CLUB,
} = MenuTabs;

/** What the shell does when a page has been reached. */
export interface Arrival {
  /** The marked tab, or none. */
  tab: number | null;
  hasFooter: boolean;
  event?: string;
  /** A tab that a link selects as a tap would. */
  selects?: number;
  /** A flow that a link starts. */
  flow?: 'plan' | 'topUp';
}

type Row = Partial<Omit<Arrival, 'hasFooter'>>;

const rows = (row: Row, base: string, ...ends: string[]) =>
  ends.map((end): [string, Row] => [base + end, row]);
const links = (row: Row, ...keys: string[]) => rows(row, '/intranet/deeplink/', ...keys);

/** By the whole address as it was asked for, before redirects. */
const ARRIVALS: Readonly<Record<string, Row | undefined>> = Object.fromEntries<Row>([
  ...rows({ tab: MENU_TAB_UP_TO_DATE }, '/intranet/up-to-date', ''),
  ...rows({ tab: MENU_TAB_STORE, event: 'tienda_footer_click' }, '/intranet/store', ''),
  ...rows({ tab: MENU_TAB_ZELKORAN_CLUB }, '/intranet/zelkoran-club', ''),
  ...rows(
    { tab: MENU_TAB_ASSISTANCE_TRAZA, event: 'asistencia_footer_click' },
    '/intranet/assistance-traza',
    '',
  ),
  ...rows(
    { tab: MENU_TAB_ASSISTANCE_TRAZA },
    '/intranet/assistance-traza/assistance-',
    'select',
    'question/question_section/comboplus',
    'support',
    'support/detail/2',
    'support/tips/1',
    'support/tips/2',
    'support/tips/3',
    'support/detail/3',
    'select-submenu',
    'submenu-nonavega',
  ),
  ...links({ tab: MENU_TAB_ASSISTANCE_TRAZA }, 'faqcomboplus', 'tips-educativos'),
  ...links({ selects: MENU_TAB_ASSISTANCE_TRAZA }, 'zelkasistencia', 'asistencia'),
  ...links({ selects: MENU_TAB_ZELKORAN_CLUB }, 'jugar', 'jugarzel'),
  ...links({ flow: 'topUp' }, 'recarga', 'qpr-recarga'),
  ...links(
    { flow: 'plan' },
    'cplmovil',
    'cplprepost',
    'qpr-cplmovil',
    'cplhogar',
    'qpr-cplhogar',
    'zelkplanhogar',
    'cambioplan',
    'zelkcambioplan',
  ),
  ...rows({ tab: null }, '/intranet/', 'gestion-hogar', 'gestion-hogar/router-decos'),
  ...links({ tab: null }, 'refresh-decos'),
]);

/** Pages without a row of their own belong to the home. */
export function arrivalAt(url: string): Arrival {
  const row = url.includes('intranet/summary') ? { event: 'inicio_footer_click' } : ARRIVALS[url];
  const hasFooter =
    url.startsWith('/intranet') && !FooterHideList.some((part) => url.includes(part));
  return { tab: MENU_TAB_SUMMARY, hasFooter, ...row };
}
