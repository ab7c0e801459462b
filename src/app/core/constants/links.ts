import { environment } from '../../../environments/environment';
import { WhatsappMessageTexts } from './assistant-texts';

/** Pages of the identity provider and the order tracking. */
export const ExternalWebPages = {
  registry: environment.links.registry,
  resetPassword: `${environment.links.resetPassword}?utm_source=apphogar&utm_campaign=login`,
  traceability: `${environment.links.orderTrackingSite}/`,
} as const;

export const AppStoreLinks = {
  APP_STORE: environment.links.appStore,
  PLAY_STORE: environment.links.playStore,
  HUAWEI_STORE: environment.links.huaweiStore,
} as const;

export const SpeedTestLinks = {
  medir_velocidad_internet: environment.links.speedTest,
} as const;

/** The texts come encoded as far as the chat wants them. */
const whatsapp = (text: string) =>
  `${environment.links.whatsappSite}/send?phone=${environment.supportPhone}&text=${text}`;

export const SUPPORT_CHAT_LINK = whatsapp(
  encodeURIComponent(WhatsappMessageTexts.ASSISTANCE_SEGMENT),
);

export const RequestChannelLinks = {
  ACCESS_TO_WEB_HISTORY_CLAIM: `${environment.links.brandSite}/atencion-al-cliente/reclamos/reporte-virtual`,
  ACCESS_TO_WEB_CLAIM_MAKING: `${environment.links.brandSite}/soporte-reclamos-disconformidad/registro-de-reclamos`,
  CHANGE_PLAN_PLUS_SIMPLE: whatsapp(
    '¡Hola!%20Vengo%20de%20la%20app%20Mi%20Zelkoran,%20me%20gustaria%20cambiar%20el%20plan%20de%20mi%20servicio%20temporalmente.%20¿Me%20ayudas?%20',
  ),
} as const;
