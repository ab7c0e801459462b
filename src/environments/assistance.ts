import { environment } from './environment';
import { links } from './links';

const { production } = environment;

/** What only the assistance and the home network read. */
export const assistanceSettings = {
  /** The adviser's chat, by use case. */
  WhatsappLinks: {
    NO_NAVEGA: `${links.whatsappSite}/averias-internet`,
    LENTITUD: `${links.whatsappSite}/averias-lentitud`,
    WIFI: `${links.whatsappSite}/averias-wifi`,
    CABLETV: `${links.whatsappSite}/averias-tv`,
    IPTV: `${links.whatsappSite}/averias-tv`,
    MOBILE: `${links.whatsappSite}/averias-movil`,
    GESTION_HOGAR: `${links.whatsappSite}/gestion-hogar`,
  } as Readonly<Record<string, string>>,
  /** The operator's short number. */
  serviceNumber: '104',
  /** What Android phones need for mobile data. */
  accessPointName: 'zelkoran.example',
  /** Minutes. */
  timeReset: production
    ? { min_reset_inicio: 3, min_reset_solved: 3 }
    : { min_reset_inicio: 0.1, min_reset_solved: 0.1 },
  /** Seconds that a diagnosis takes. By hand nobody wants to wait for them. */
  waits: production
    ? {
        /** From the first answer, when it has the result. */
        short: 42,
        internet: 110,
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
