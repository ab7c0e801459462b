import { FooterTabId } from '../../core/navigation/footer';
import { isPrepaidProduct } from '../../core/products/product-types';

/** Tab of the footer, with one icon for when it is marked, and one for when it is not. */
export interface FooterTab {
  id: FooterTabId;
  name: string;
  target: string;
  active: string;
  inactive: string;
  /** Names of a tap in Firebase and for the engagement service. */
  event: string;
  engagement?: string;
}

function tab(
  id: FooterTabId,
  [name, target, icon]: string[],
  event: string,
  engagement?: string,
): FooterTab {
  const file = `assets/quorvandix/footer/ico_${icon}`;
  const icons = { active: `${file}_active.svg`, inactive: `${file}.svg` };
  return { id, name, target, ...icons, event, engagement };
}

const TABS: readonly FooterTab[] = [
  tab('home', ['Inicio', 'intranet/summary', 'home'], 'inicio_footer_click'),
  tab('bills', ['Recibo', 'intranet/up-to-date', 'recibo'], 'recibo_footer_click', 'Recibo_Footer'),
  tab(
    'support',
    ['Soporte', 'intranet/assistance-traza', 'soporte'],
    'soporte_footer_click',
    'SOPORTE_FOOTER',
  ),
  tab('store', ['Tienda', 'intranet/store', 'store'], 'tienda_footer_click', 'Tienda'),
  tab('club', ['Beneficios', 'intranet/zelkoran-club', 'beneficios'], 'beneficios_footer_clik'),
];
/** Tab for lines without a bill, which top up. */
const TOP_UP = tab(
  'bills',
  ['Recarga', 'intranet/recarga', 'recarga'],
  'recarga_footer_click',
  'Recarga_Footer',
);

export const footerTabs = (product?: { productID: number } | null): readonly FooterTab[] =>
  isPrepaidProduct(product) ? TABS.with(1, TOP_UP) : TABS;
