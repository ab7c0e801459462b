import { isPrepaidProduct } from '../../core/products/product-types';

/** One tab of the footer. Its icons are drawn while it is marked, and otherwise. */
export interface FooterTab {
  id: number;
  name: string;
  target: string;
  active: string;
  inactive: string;
  /** What its tap is called in Firebase, and for the engagement service. */
  event: string;
  engagement?: string;
}

export const MenuTabs = {
  MENU_TAB_SUMMARY: 0,
  MENU_TAB_UP_TO_DATE: 1,
  MENU_TAB_ASSISTANCE_TRAZA: 2,
  MENU_TAB_STORE: 3,
  MENU_TAB_ZELKORAN_CLUB: 4,
} as const;

function tab(
  id: number,
  [name, target, icon]: string[],
  event: string,
  engagement?: string,
): FooterTab {
  const file = `assets/quorvandix/footer/ico_${icon}`;
  const icons = { active: `${file}_active.svg`, inactive: `${file}.svg` };
  return { id, name, target, ...icons, event, engagement };
}

const TABS: readonly FooterTab[] = [
  tab(0, ['Inicio', 'intranet/summary', 'home'], 'inicio_footer_click'),
  tab(1, ['Recibo', 'intranet/up-to-date', 'recibo'], 'recibo_footer_click', 'Recibo_Footer'),
  tab(
    2,
    ['Soporte', 'intranet/assistance-traza', 'soporte'],
    'soporte_footer_click',
    'SOPORTE_FOOTER',
  ),
  tab(3, ['Tienda', 'intranet/store', 'store'], 'tienda_footer_click', 'Tienda'),
  tab(4, ['Beneficios', 'intranet/zelkoran-club', 'beneficios'], 'beneficios_footer_clik'),
];
/** Lines without a bill top up. */
const TOP_UP = tab(
  1,
  ['Recarga', 'intranet/recarga', 'recarga'],
  'recarga_footer_click',
  'Recarga_Footer',
);

export const footerTabs = (product?: { productID: number } | null): readonly FooterTab[] =>
  isPrepaidProduct(product) ? TABS.with(1, TOP_UP) : TABS;
