import { links } from './links';

/** Web pages around the customer's requests. Those called "site" have no "/" at their end. */
export const requestSettings = {
  /** Terms stand on either of them. */
  termsSites: [links.servicesSite, links.termsSite],
  reactivationTerms: `${links.servicesSite}/app-convergente/terminos-y-condiciones/reactivacion/`,
  /** An adviser who knows what a customer would lose. */
  adviserChat: `${links.whatsappSite}/beneficios`,
  /** Phones without a contract. */
  phoneShop: `${links.brandSite}/celulares/liberados`,
  /** Where a customer suspends a service from today on. */
  selfServiceSite: links.operatorWeb,
} as const;
