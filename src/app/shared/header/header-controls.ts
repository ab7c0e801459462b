export interface HeaderControl {
  icon: string;
  label: string;
}

const FOLDER = 'assets/quorvandix/header/';
const CROSS = { icon: `${FOLDER}close_menu.svg`, label: 'Cerrar' };

/** Buttons that can show before the title. */
export const HEADER_CONTROLS = {
  back: { icon: `${FOLDER}arrow-header.svg`, label: 'Volver' },
  close: CROSS,
  /** Closes the app. */
  exit: CROSS,
  /** Opens the profile. */
  profile: { icon: `${FOLDER}user-header-home.svg`, label: 'Mi perfil' },
  none: null,
} satisfies Record<string, HeaderControl | null>;

export type HeaderControlName = keyof typeof HEADER_CONTROLS;

export const REFRESH: HeaderControl = {
  icon: `${FOLDER}update-header.svg`,
  label: 'Actualizar',
};
export const CALENDAR: HeaderControl = {
  icon: 'assets/img/calendar.png',
  label: 'Pagos programados',
};
