import { links } from './links';

/** Addresses of the streaming service's pages outside the app. */
export const streamingSites = {
  tvApp: `${links.brandSite}/tv-app`,
  helpCentre: `${links.brandSite}/ayuda/tv-app`,
  /** Chats with an adviser who sells, and with the support. */
  adviser: `${links.whatsappSite}/streaming`,
  support: `${links.whatsappSite}/soporte-streaming`,
} as const;
