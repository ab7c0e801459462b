import { environment } from './environment';
import { links } from './links';

const { production } = environment;

/** Settings that only the assistance and the home network need. */
export const assistanceSettings = {
  /** Addresses of the chat with an adviser, by the kind of problem. */
  WhatsappLinks: {
    NO_NAVEGA: `${links.whatsappSite}/averias-internet`,
    LENTITUD: `${links.whatsappSite}/averias-lentitud`,
    WIFI: `${links.whatsappSite}/averias-wifi`,
    CABLETV: `${links.whatsappSite}/averias-tv`,
    IPTV: `${links.whatsappSite}/averias-tv`,
    MOBILE: `${links.whatsappSite}/averias-movil`,
    GESTION_HOGAR: `${links.whatsappSite}/gestion-hogar`,
  } as Readonly<Record<string, string>>,
  /** Short number of the operator's phone support. */
  serviceNumber: '104',
  /** Access point name that Android phones need for mobile data. */
  accessPointName: 'zelkoran.example',
  /** Minutes that the reset of a service may take. */
  timeReset: production
    ? { min_reset_inicio: 3, min_reset_solved: 3 }
    : { min_reset_inicio: 0.1, min_reset_solved: 0.1 },
  /** Seconds that a diagnosis takes; shorter in development. */
  waits: production
    ? {
        /** Wait when the first answer already has the result. */
        short: 42,
        internet: 110,
        /** Time after which the app asks for the result of the internet's diagnosis. */
        internetQuery: 92,
        tv: 70,
        mobile: 180,
        cableReset: 240,
        iptvReset: 180,
        iptvConfirmation: 180,
      }
    : {
        short: 4,
        internet: 11,
        internetQuery: 9,
        tv: 7,
        mobile: 18,
        cableReset: 10,
        iptvReset: 6,
        iptvConfirmation: 6,
      },
} as const;
