import { links } from './links';

const { brandSite } = links;

/** Web pages of the club, which the app frames. */
export const clubPagesOnTheWeb = {
  promotions: `${brandSite}/club/descubre/`,
  rouletteTerms: `${brandSite}/ganadores-promociones-y-sorteos`,
} as const;
