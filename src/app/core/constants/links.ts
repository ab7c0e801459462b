import { environment } from '../../../environments/environment';
import { links } from '../../../environments/links';
import { WhatsappMessageTexts } from './assistant-texts';

/** Pages of the identity provider and the order tracking. */
export const ExternalWebPages = {
  registry: links.registry,
  resetPassword: `${links.resetPassword}?utm_source=apphogar&utm_campaign=login`,
  traceability: `${links.orderTrackingSite}/`,
} as const;

export const AppStoreLinks = {
  APP_STORE: links.appStore,
  PLAY_STORE: links.playStore,
  HUAWEI_STORE: links.huaweiStore,
} as const;

export const SpeedTestLinks = {
  medir_velocidad_internet: links.speedTest,
} as const;

/** Link to the support chat with a text, which has to be encoded already. */
const whatsapp = (text: string) =>
  `${links.whatsappSite}/send?phone=${environment.supportPhone}&text=${text}`;

export const SUPPORT_CHAT_LINK = whatsapp(
  encodeURIComponent(WhatsappMessageTexts.ASSISTANCE_SEGMENT),
);

export const RequestChannelLinks = {
  ACCESS_TO_WEB_HISTORY_CLAIM: `${links.brandSite}/atencion-al-cliente/reclamos/reporte-virtual`,
  ACCESS_TO_WEB_CLAIM_MAKING: `${links.brandSite}/soporte-reclamos-disconformidad/registro-de-reclamos`,
  CHANGE_PLAN_PLUS_SIMPLE: whatsapp(
    '¡Hola!%20Vengo%20de%20la%20app%20Mi%20Zelkoran,%20me%20gustaria%20cambiar%20el%20plan%20de%20mi%20servicio%20temporalmente.%20¿Me%20ayudas?%20',
  ),
} as const;
