import { environment } from './environment';

const { links } = environment;

/** Web pages around the customer's requests. Those called "site" have no "/" at their end. */
export const requestSettings = {
  /** Terms stand on either of them. */
  termsSites: [links.servicesSite, links.termsSite],
} as const;
