import { ErrorPageRoutes, ErrorPageTypes } from '../../core/constants/error-page-routes';

/** Contents of the page about an error. */
interface ErrorScreenItem {
  picture: string;
  heading: string;
  /** Text with bold words and line breaks. */
  text?: string;
  /** True for failed queries, which show the code 500. */
  showErrorCode?: boolean;
}

/** Details of the error for analytics. */
interface ErrorAnalyticsDimensions {
  /** The step that failed. */
  origin: string;
  error_descripcion?: string;
}

type FlowError = { item: ErrorScreenItem } & ErrorAnalyticsDimensions;

const errorPicture = (name: string) => `assets/error-page/error-page-${name}.svg`;

const SOON = 'Inténtalo nuevamente en 5 minutos';
const SOON_IN_BOLD = 'Inténtalo nuevamente <strong>en 5 minutos</strong>';

const offers: ErrorScreenItem = {
  picture: errorPicture('telefono'),
  heading: '¡Oh no, algo sucedió!',
  text: `Tenemos problemas para mostrarte las ofertas disponibles. ${SOON}`,
  showErrorCode: true,
};
const purchase: ErrorScreenItem = {
  picture: errorPicture('compra'),
  heading: 'No hemos podido procesar tu compra',
  text: SOON_IN_BOLD,
};
const address: ErrorScreenItem = {
  picture: errorPicture('mapa'),
  heading: '¡Oh no, algo sucedió!',
  text: `Tenemos problemas para mostrar tu dirección. ${SOON}`,
};
const request: ErrorScreenItem = {
  picture: errorPicture('registro'),
  heading: 'No pudimos completar tu solicitud',
  text: SOON,
};
const registration: ErrorScreenItem = {
  picture: errorPicture('registro'),
  heading: 'No pudimos completar tu registro',
};
const benefit: ErrorScreenItem = {
  picture: errorPicture('registro'),
  heading: 'No pudimos activar tu beneficio',
  text: `<strong>${SOON}</strong>`,
};
const code: ErrorScreenItem = {
  picture: errorPicture('cuenta-deleted'),
  heading: '¡Oh no, algo sucedió!',
  text: `Error de envío de código. ${SOON}`,
  showErrorCode: true,
};
const report: ErrorScreenItem = {
  picture: errorPicture('telefono'),
  heading: '¡Algo sucedió!',
  text: 'En este momento no te podemos mostrar el reporte. <br>En breve te enviaremos un SMS para que puedas seguir el estado de tu avería.',
};

const detail = (item: ErrorScreenItem, origin: string, error_descripcion = 'detalle') => ({
  item,
  origin,
  error_descripcion,
});

const routes = ErrorPageRoutes;

/** Error screens by the rest of their address, after "error-page/": the flow and the step that failed. */
export const FLOW_ERRORS: Record<(typeof routes)[keyof typeof routes], FlowError> = {
  [routes.consultar_combo]: detail(
    {
      ...registration,
      text: `<strong>Es necesario que culmines este proceso. </strong><br>${SOON}`,
    },
    'disney_oferta',
  ),
  [routes.activar_combo]: detail(benefit, 'disney_activacion'),
  [routes.validar_code]: detail(code, 'disney_validar_token'),
  [routes.genera_code]: detail(code, 'disney_generar_token'),
  [routes.validar_oferta_zunfo]: detail(purchase, 'zunfo_solicitud', 'detalle_error'),
  [routes.procesar_compra_zunfo]: detail(purchase, 'zunfo_solicitud', 'detalle_error'),
  [routes.consultar_reporte]: { item: report, origin: 'reporte_averias' },
  [routes.validar_oferta_sva]: detail(offers, 'bloques_oferta', 'detalle_error'),
  [routes.comprar_oferta_sva]: detail(purchase, 'bloques_solicitud', 'segundo_intento'),
  [routes.datos_usuario]: detail(address, 'migra_hogar_direccion'),
  [routes.estado_usuario]: detail(offers, 'migra_hogar_oferta'),
  [routes.ejecutar_compra]: detail(purchase, 'migra_hogar_solicitud'),
  [routes.servicio_dovrin]: { item: offers, origin: 'caeq' },
  [routes.validar_compra_paquete]: detail(purchase, 'paquetes_oferta', 'detalle_error'),
  [routes.consultar_paquete]: detail(offers, 'paquetes_listado', 'detalle_error'),
  [routes.compra_motor_cpl]: detail(offers, 'capl_sugerida_oferta'),
  [routes.oferta_contingencia_cpl]: detail(offers, 'capl_contingente_oferta'),
  [routes.compra_postpago_cpl]: detail(purchase, 'capl_sugerida_solicitud'),
  [routes.compra_contingente_cpl]: detail(purchase, 'capl_contingente_solicitud'),
  [routes.compra_prepago_cpl]: detail(request, 'capl_post_pre_solicitud'),
  [routes.mostrar_oferta_mf]: detail(offers, 'migra_fo_oferta'),
  [routes.comprar_oferta_mf]: detail(purchase, 'migra_fo_solicitud'),
};

const debt = { heading: 'Tu deuda no está disponible en este momento', text: SOON_IN_BOLD };

/** Errors that several flows share. */
export const SIMPLE_ERRORS: Record<string, ErrorScreenItem | undefined> = {
  [ErrorPageTypes.ERROR_RECIBO]: { picture: errorPicture('recibo'), ...debt },
  [ErrorPageTypes.ERROR_PAGO]: {
    picture: errorPicture('pago'),
    heading: 'No hemos podido procesar tu pago',
    text: SOON_IN_BOLD,
  },
  [ErrorPageTypes.ERROR_DEUDA]: { picture: errorPicture('deuda'), ...debt },
  [ErrorPageTypes.ERROR_COMPRA]: purchase,
  [ErrorPageTypes.ERROR_CUENTA]: {
    picture: errorPicture('cuenta-deleted'),
    heading: '¡Algo Sucedió!',
    text: 'Error de eliminación y registro de nueva cuenta',
  },
  [ErrorPageTypes.ERROR_REGISTRO]: registration,
};

/** Shown for an error that has no text of its own. */
export const ANY_ERROR: ErrorScreenItem = {
  picture: errorPicture('registro'),
  heading: '¡Oh no, algo sucedió!',
  text: SOON_IN_BOLD,
};

/** Key under which the flow stores why a registration failed. */
export const ErrorPageStorageKeys = { KEY_NAME: 'error-page-datos' } as const;

export const REGISTRATION_ERRORS: Readonly<Record<string, string>> = {
  'error-registro':
    '<strong>Es necesario que culmines este proceso.</strong><br>Inténtalo nuevamente.',
  'error-correo':
    'Inténtalo nuevamente.<br>Recuerda que el <strong>correo no debe estar asociado a otra cuenta</strong> Zelkoran TV App',
};
