const FOLDER = 'assets/quorvandix/autogestion-hogar/redes-wifi/';

/** Texts for the steps of the sheet that hides a network or shows it. */
export const getHideShowNetworkSheets = {
  show: {
    img: `${FOLDER}router-visible.svg`,
    title: '¿Quieres hacer visible esta red?',
    subTitle: 'Podrá ser detectada por cualquier dispositivo cercano.',
    buttonPrimary: 'Sí, hacerla visible',
    iconButtonPrimary: `${FOLDER}eye-regular.svg`,
    buttonSecondary: 'Cancelar',
    iconButtonSecon: '',
  },
  hide: {
    img: `${FOLDER}hidden-router.svg`,
    title: '¿Quieres hacer ocultar esta red?',
    subTitle:
      'Al ocultar una red no será visible para ningún dispositivo. Sin embargo, podrás conectarte a ella manualmente.',
    buttonPrimary: 'Sí, ocultar',
    iconButtonPrimary: `${FOLDER}eye-hidden-regular.svg`,
    buttonSecondary: 'Cancelar',
    iconButtonSecon: '',
  },
  failed: {
    img: `${FOLDER}auto-added.svg`,
    title: 'Necesitamos indagar un poco más',
    subTitle: 'contácta con un asesor por WhatsApp.',
    buttonPrimary: '',
    iconButtonPrimary: '',
    buttonSecondary: 'Ir a WhatsApp',
    iconButtonSecon: 'assets/icon/svg/traza/asistencia_whatsapp.svg',
  },
} as const;

/** "VISIBLE" or "OCULTO"; undefined while it is not known. */
export type NetworkVisibility = string | undefined;

export function getBandDescription(band: string | undefined, status: NetworkVisibility): string {
  if (status === 'OCULTO')
    return 'Esta red no está visible. puedes conectarte a ella de manera manual';
  if (!band || (status && status !== 'VISIBLE')) return '';
  return band.includes('2.4')
    ? 'Velocidad estándar. Es compatible con todos los dispositivos'
    : 'Es más rápida, pero algunos dispositivos no serán compatibles';
}

export const getNetworkVisibilityAction = (status: NetworkVisibility) =>
  status === 'VISIBLE'
    ? { textButton: 'Ocultar esta red', iconButton: `${FOLDER}eye-close-regular.svg` }
    : { textButton: 'Hacer visible esta red', iconButton: `${FOLDER}eye-regular-blue.svg` };
