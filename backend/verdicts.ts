/*
 * Keeps the Spanish texts and buttons of each diagnosis result as constants, and turns one of them
 * into the key and value pairs of a ticket. Results that share a button spread the same `pay` or
 * `home` pair into their record. Some button targets contain the placeholder `{pages}`, because
 * the address of the web pages is known only when `verdicts` is called. Each call builds a new
 * list, so a caller may change its entries without touching the constants.
 */
import type { Entry } from './tickets.ts';

/**
 * Ends in `#`, so a target is appended without a slash: `${app}recarga` ends in `#recarga`.
 */
const app = 'https://www.zelkoran.example/app-mi-zelkoran/#';
/**
 * Shared by `deuda` and `suspendido`; a change here alters the button of both.
 */
const pay = { BUTTON: 'PAGAR RECIBO', ACTION_BUTTON: `${app}pagosmovil` };
/**
 * Shared by the four results `masiva`, `pendiente`, `apc` and `robo`. The action is a bare word
 * here, not an address as in `pay`.
 */
const home = { BUTTON: 'ENTENDIDO', ACTION_BUTTON: 'home' };

/** Texts and buttons of the results that a diagnosis can have, by "WINDOW". */
const texts: Readonly<Record<string, Record<string, string>>> = {
  deuda: {
    TITLE: 'Tienes un recibo pendiente de pago',
    BODY: 'Tu servicio está limitado por un recibo vencido.',
    FOOTER: 'Al pagarlo se reactivará en unos minutos.',
    ICON: 'alerta',
    IMAGE: 'deuda',
    ...pay,
  },
  suspendido: {
    TITLE: 'Tu línea está suspendida',
    BODY: 'Tienes una deuda vencida y tu línea no puede navegar.',
    FOOTER: 'Realiza el pago para volver a usarla.',
    ICON: 'suspendido',
    IMAGE: 'suspendido',
    ...pay,
  },
  saldo: {
    TITLE: 'Te quedaste sin saldo',
    BODY: 'Tu línea no tiene saldo para navegar.',
    FOOTER: 'Haz una recarga y sigue conectado.',
    ICON: 'alerta',
    IMAGE: 'saldo',
    BUTTON: 'RECARGAR',
    ACTION_BUTTON: `${app}recarga`,
  },
  averia: {
    TITLE: 'Ya tienes una avería registrada',
    BODY: 'Un técnico está trabajando en la solución.',
    FOOTER: 'Puedes seguir el estado de tu avería en línea.',
    ICON: 'arreglar',
    IMAGE: 'averia',
    BUTTON: 'VER ESTADO',
    ACTION_BUTTON: '{pages}/averias/estado',
  },
  masiva: {
    TITLE: 'Hay una avería en tu zona',
    BODY: 'Estamos trabajando para que tu servicio vuelva lo antes posible.',
    FOOTER: 'No necesitas hacer nada más.',
    ICON: 'masiva',
    IMAGE: 'masiva',
    ...home,
  },
  whatsapp: {
    TITLE: 'Un técnico revisará tu caso',
    BODY: 'Necesitamos hacer más pruebas contigo.',
    FOOTER: 'Escríbenos y te atenderemos enseguida.',
    ICON: 'error',
    IMAGE: 'whatsapp',
    BUTTON: 'IR A WHATSAPP',
    ACTION_BUTTON: '{pages}/whatsapp/averias',
    BUTTON2: 'LLAMAR',
    ACTION_BUTTON2: '080011111',
  },
  pendiente: {
    TITLE: 'Tienes un pedido en curso',
    BODY: 'Tu servicio se normalizará cuando tu pedido termine.',
    FOOTER: 'Suele tardar menos de 24 horas.',
    ICON: 'alerta',
    IMAGE: 'pendiente',
    ...home,
  },
  apc: {
    TITLE: 'Tu línea está suspendida a pedido',
    BODY: 'Nos pediste que suspendiéramos tu línea.',
    FOOTER: 'Puedes reactivarla cuando quieras.',
    ICON: 'suspendido',
    IMAGE: 'suspendido',
    ...home,
  },
  robo: {
    TITLE: 'Tu línea está suspendida por robo',
    BODY: 'Recupera tu número en cualquiera de nuestras tiendas.',
    FOOTER: '',
    ICON: 'suspendido',
    IMAGE: 'suspendido',
    ...home,
  },
  reporte: {
    TITLE: 'Registramos tu avería',
    BODY: 'Un técnico le dará solución.',
    FOOTER: 'Te enviaremos un SMS para que sigas el estado.',
    ICON: 'arreglar',
    IMAGE: 'reporte',
    BUTTON: 'VER REPORTE',
    ACTION_BUTTON: 'reporte',
    COD_AVERIA: 'AV-204815',
    SUBTITLE: 'Un técnico especializado le dará solución a tu avería',
    SUBTITLE2: 'Tu servicio estará disponible en un máximo de 48 horas',
    ICON2: 'timer',
  },
  reconexion: {
    TITLE: 'Reconectamos tu servicio',
    BODY: 'Tu servicio ya está activo. Apaga y enciende tu equipo.',
    FOOTER: 'Espera a que sus luces se queden fijas.',
    ICON: 'ok',
    IMAGE: 'reconexion',
    BUTTON: 'SÍ',
    ACTION_BUTTON: 'reconexion',
  },
  modem: {
    TITLE: 'Tu módem está apagado',
    BODY: 'Revisa que esté enchufado y enciéndelo.',
    FOOTER: 'Espera a que sus luces se queden fijas.',
    ICON: 'alerta',
    IMAGE: 'modem',
    BUTTON: 'SÍ',
    ACTION_BUTTON: 'modem',
  },
  validacion: {
    TITLE: 'Actualizamos tu línea',
    BODY: 'Apaga y enciende tu celular, y prueba a navegar.',
    FOOTER: '',
    ICON: 'ok',
    IMAGE: 'validacion',
    BUTTON: 'SÍ',
    ACTION_BUTTON: 'confirmacion',
  },
};

/** Result of a diagnosis, as the `additionalData` of a ticket. */
export function verdicts(window: string, pages: string): Entry[] {
  // Without this check a misspelt name would go unnoticed: spreading undefined adds nothing, and
  // the ticket would carry `WINDOW` as its single entry.
  if (!texts[window]) throw new Error(`There is no verdict "${window}".`);
  // `WINDOW` is added last, so it ends the list: `saldo` has seven fields of its own and gives
  // eight entries. The replacement runs over all values but changes just those with the
  // placeholder, and there the first occurrence: with `pages` as `P`, the button of `averia` leads
  // to `P/averias/estado`.
  return Object.entries({ ...texts[window], WINDOW: window }).map(([key, value]) => ({
    key,
    value: value.replace('{pages}', pages),
  }));
}
