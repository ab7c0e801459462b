/** What a tap does: a method of the header. */
export type HeaderAction =
  | 'activeBack'
  | 'getRefresh'
  | 'goBackGestionInicio'
  | 'goBackToAverias'
  | 'goReturnHome'
  | 'goToPP'
  | 'gotToProfile'
  | 'onExit'
  | 'pop'
  | 'routerBack'
  | 'routerBackDataConsumption'
  | 'routerHome';

export interface HeaderControl {
  icon: string;
  label: string;
  /** Without one, the page says where it leads. */
  action?: HeaderAction;
}

export interface HeaderLayout {
  /** Before the title. */
  start?: HeaderControl;
  /** The control before the title shows with `showBtn` and `showBack` only. */
  asked?: boolean;
  /** What stands there while `showBack` is off. */
  top?: HeaderControl;
  /** What stands there with `closeBtn`; null: nothing. */
  closing?: HeaderControl | null;
  /** After the title, on a top page or with `showRefreshAndBack`. */
  refresh?: boolean;
  /** After the title, while the bill that shows can be paid by a schedule. */
  calendar?: boolean;
  /** A white bar. */
  light?: boolean;
}

const FOLDER = 'assets/quorvandix/header/';

const back = (action?: HeaderAction): HeaderControl => ({
  icon: `${FOLDER}arrow-header.svg`,
  label: 'Volver',
  action,
});
const close = (action?: HeaderAction): HeaderControl => ({
  icon: `${FOLDER}close_menu.svg`,
  label: 'Cerrar',
  action,
});
const profile = (action?: HeaderAction): HeaderControl => ({
  icon: `${FOLDER}user-header-home.svg`,
  label: 'Mi perfil',
  action,
});
const serviceError: HeaderControl = {
  icon: 'assets/icon/error_service.svg',
  label: 'Volver',
  action: 'routerBack',
};

export const REFRESH: HeaderControl = {
  icon: `${FOLDER}update-header.svg`,
  label: 'Actualizar',
  action: 'getRefresh',
};
export const CALENDAR: HeaderControl = {
  icon: 'assets/img/calendar.png',
  label: 'Pagos programados',
  action: 'goToPP',
};

/** The layouts by their number. 15 is the home's own header. */
export const HEADER_LAYOUTS: readonly (HeaderLayout | null)[] = [
  { start: back('pop') },
  {
    asked: true,
    start: back('activeBack'),
    top: profile('gotToProfile'),
    closing: close('routerBack'),
    refresh: true,
    calendar: true,
  },
  { start: back('pop') },
  { start: close() },
  {},
  { start: back() },
  { asked: true, start: back('routerBack'), top: profile(), refresh: true },
  { asked: true, start: back('routerBack'), top: serviceError },
  { start: close('onExit') },
  { asked: true, start: back('activeBack') },
  { start: close('pop') },
  { start: close('routerBack') },
  { start: back('routerBackDataConsumption') },
  { asked: true, start: back('activeBack'), calendar: true },
  { start: close('goReturnHome'), light: true },
  null,
  { start: back('goBackGestionInicio') },
  { start: close('routerHome') },
  { asked: true, start: back(), closing: null },
  { start: close('goReturnHome') },
  { start: back('goBackToAverias') },
];
