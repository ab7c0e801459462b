import { links } from './links';

/** Addresses of the web pages for the customer's requests. Those called "site" have no "/" at their end. */
export const requestSettings = {
  /** Sites that hold terms. */
  termsSites: [links.servicesSite, links.termsSite],
  reactivationTerms: `${links.servicesSite}/app-convergente/terminos-y-condiciones/reactivacion/`,
  /** Chat with an adviser who knows what a customer would lose. */
  adviserChat: `${links.whatsappSite}/beneficios`,
  /** Shop for phones without a contract. */
  phoneShop: `${links.brandSite}/celulares/liberados`,
  /** Site where a customer can suspend a service from today on. */
  selfServiceSite: links.operatorWeb,
} as const;
