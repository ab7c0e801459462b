import { links } from './links';

const { brandSite, clubSite } = links;

/** Addresses of the club's web pages, which the app shows in frames. */
export const clubPagesOnTheWeb = {
  promotions: `${clubSite}/descubre/`,
  rouletteTerms: `${brandSite}/ganadores-promociones-y-sorteos`,
} as const;
