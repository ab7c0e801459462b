import { LmaOfferDetail } from './lma-records';

const SPEED = [
  ['gigas', 'pasa_gigas_icon'],
  ['int', 'datos_internacionales_icon'],
  ['comp', 'compartir_datos_icon'],
] as const;
const BENEFITS = [
  ['whatsapp', 'whatsapp_icon'],
  ['play', 'play_icon'],
] as const;

interface OfferText {
  icon: string;
  text: string;
}

/** Texts on the extras of the discounted plan, each with its icon. The back end sends them as JSON text. */
export const speedTexts = ({ speed }: LmaOfferDetail = {}) => textsIn(speed, SPEED);
export const benefitTexts = ({ benefits }: LmaOfferDetail = {}) => textsIn(benefits, BENEFITS);

/** Reads the texts out of JSON; one that cannot be read is left out. */
function textsIn(json: string | undefined, rows: readonly (readonly [string, string])[]) {
  let texts: Readonly<Record<string, unknown>> | null = null;
  try {
    texts = JSON.parse(json ?? '') as typeof texts;
  } catch {
    // unreadable texts must not hide the plan
  }
  return rows.flatMap(([key, icon]): OfferText[] => {
    const text = texts?.[key];
    return typeof text === 'string' && text ? [{ icon: iconFile(icon), text }] : [];
  });
}

export const iconFile = (name: string) => `assets/icon/${name}.svg`;
