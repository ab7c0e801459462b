/** First message to the virtual assistant, sent as written: accents and opening marks are missing on purpose. */
export const WhatsappMessageTexts = {
  ASSISTANCE_SEGMENT: '¡Hola! Vengo de la app Zelkoran y tengo una consulta. ¿Me ayudas?',
  CONVERGENT_SEGMENT:
    '¡Hola! Estoy navegando desde el app Mi Zelkoran Convergente y tengo una consulta. ¿Me ayudas?',
  ACCESS_TO_PROMOTION_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría conocer mis promociones activas asociadas a mi servicio Hogar. ¿Me ayudas?',
  SPECIAL_OFFER:
    '¡Hola! Vengo del App Mi Zelkoran y quiero conocer la Oferta Especial que tienen para mí.',
  LOW_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría dar de baja a mi servicio. ¿Me ayudas?',
  LOW_HOME: '¡Hola! Vengo de la app Mi Zelkoran me gustaría dar de baja a mi servicio. ¿Me ayudas?',
  LOW_PLUS_SIMPLE:
    '¡Hola! Vengo de la app Mi Zelkoran, me gustaría dar de baja a mi servicio temporalmente. ¿Me ayudas?',
  NEW_HIGHS_MOBILE: '¡Hola!, me gustaría añadir una nueva linea a mi servicio móvil. ¿Me ayudas?',
  NEW_HIGHS_HOME: '¡Hola!, me gustaría añadir una nueva linea a mi servicio hogar. ¿Me ayudas?',
  NEW_HIGHS_HOME_JX:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría añadir una nueva línea a mi servicio Zelkoran Total. ¿Me ayudas?',
  CHANGE_TO_NUMBER_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría cambiar mi número actual asociado a mi servicio móvil ¿Me ayudas?',
  CHANGE_TO_NUMBER_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría cambiar mi numero actual asociado a mi servicio hogar ¿Me ayudas?',
  CHANGE_TO_NUMBER_HOME_JX:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría cambiar mi numero actual asociado a mi servicio Zelkoran Total. ¿Me ayudas?',
  TEMPORARY_SUSPENSION_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría suspender mi servicio móvil temporalmente. ¿Me ayudas?',
  TEMPORARY_SUSPENSION_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría suspender mi servicio hogar temporalmente. ¿Me ayudas?',
  SUSPENSION_PLUS_SIMPLE: '¡Hola!, me gustaría suspender mi servicio temporalmente. ¿Me ayudas?',
  CHANGE_PLAN_PLUS_SIMPLE:
    '¡Hola! Vengo de la app Mi Zelkoran, me gustaría cambiar el plan de mi servicio temporalmente. ¿Me ayudas? (pantalla greenfield capl de cliente migrados hogar con componente internet)',
  MIGRATE_TO_PLAN_MOBILE_PRE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría cambiar mi plan prepago actual. ¿Me ayudas?',
  DETAIL_HISTORY_TRANSFER_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de solicitudes de traslado de mis servicios. ¿Me ayudas?',
  DETAIL_HISTORY_FOR_THEFT_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de solicitudes de mis suspensiones y bloqueos por robo. ¿Me ayudas?',
  DETAIL_HISTORY_REPLACEMENT_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de solicitudes de mis reposiciones de chip. ¿Me ayudas?',
  DETAIL_HISTORY_SUSPENSION_MOBILE:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de mis solicitudes de suspensión asociadas a mi servicio móvil. ¿Me ayudas?',
  DETAIL_HISTORY_SUSPENSION_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de mis solicitudes de suspensión asociadas a mi servicio hogar. ¿Me ayudas?',
  DETAIL_HISTORY_SUSPENSION_JX:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría ver el historial de mis solicitudes de suspensión asociadas a mi servicio hogar y móvil. ¿Me ayudas?',
  SERVICE_TRANSFER_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría trasladar mis servicios hogar. ¿Me ayudas?',
  SERVICE_TRANSFER_HOME_JX:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría trasladar mis servicios Zelkoran Total ¿Me ayudas?',
  CANCEL_SERVICE_SVA_HOME:
    '¡Hola! Vengo de la app Mi Zelkoran me gustaría cancelar mi servicio adicional. ¿Me ayudas?',
  DECOS_REPETIDORES_TO_BE:
    'Hola! Vengo de la app Mi Zelkoran quiero contratar nuevos decos y/o repetidores. ¿Me ayudas?',
  BLOQUE_CANALES_TO_BE: 'Hola! quiero contratar nuevos bloques de canales. ¿Me ayudas?',
} as const;
