import { ProductWidget } from '../../core/products/product-records';

export interface ClubCardDefinition {
  name: string;
  /** Text in bold, below the picture. */
  label: string;
  icon: string;
  /** Action of a tap on the card. */
  valueBoton: 'promotions' | 'play' | 'seeWinners' | 'seeDiscover' | 'seeBenefits';
  nameBoton: string;
}

const FOLDER = 'assets/img/zelkoran-club/';

/** Cards of the club, in their order. The back end says which of them a line gets. */
const ClubWidgetCards: Readonly<Record<string, ClubCardDefinition>> = {
  ZelkoranClubRuleta: {
    name: 'Juega la',
    label: 'Ruleta prepaguera',
    icon: `${FOLDER}ruleta.svg`,
    valueBoton: 'play',
    nameBoton: 'Jugar',
  },
  ZelkoranClubPromotion: {
    name: 'Disfruta de promociones en',
    label: 'Club Zelkoran',
    icon: `${FOLDER}dis_promo.svg`,
    valueBoton: 'promotions',
    nameBoton: 'Ver',
  },
  ServiceBenefitsPlanBlindajeComponent: {
    name: 'Te premiamos con',
    label: 'Bonos por ser Zelkoran',
    icon: `${FOLDER}bono_zelkoran.svg`,
    valueBoton: 'seeBenefits',
    nameBoton: 'Ver',
  },
  ZelkoranClubDescubre: {
    name: 'Descubre nuestras',
    label: 'Ofertas',
    icon: `${FOLDER}descu_ofer.svg`,
    valueBoton: 'seeDiscover',
    nameBoton: 'Ver',
  },
  ZelkoranClubGift: {
    name: 'Ganadores de nuestros',
    label: 'Sorteos',
    icon: `${FOLDER}sorteo_menu.svg`,
    valueBoton: 'seeWinners',
    nameBoton: 'Ver',
  },
};

export function cardsWidgetsZelkoranClub(
  widgets: readonly Pick<ProductWidget, 'name'>[],
): ClubCardDefinition[] {
  const names = new Set(widgets.map(({ name }) => name));
  return Object.entries(ClubWidgetCards)
    .filter(([name]) => names.has(name))
    .map(([, card]) => card);
}
