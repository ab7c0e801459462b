import { links } from './links';

const { brandSite, clubSite } = links;

/** Web pages of the club, which the app frames. */
export const clubPagesOnTheWeb = {
  promotions: `${clubSite}/descubre/`,
  rouletteTerms: `${brandSite}/ganadores-promociones-y-sorteos`,
} as const;
