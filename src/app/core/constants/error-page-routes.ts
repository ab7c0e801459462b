/** Last part of "/intranet/error-page/…", for errors that several flows share. */
export const ErrorPageTypes = {
  ERROR_RECIBO: 'errorRecibo',
  ERROR_PAGO: 'errorPago',
  ERROR_DEUDA: 'errorDeuda',
  ERROR_COMPRA: 'errorCompra',
  ERROR_CUENTA: 'errorCuenta',
  ERROR_REGISTRO: 'errorRegistro',
} as const;

/** Addresses of a flow's error pages: its family, then the error type. */
export const ErrorPageRoutes = {
  consultar_combo: 'erroresDisney/error-consultar-combo',
  activar_combo: 'erroresDisney/error-activar-combo',
  validar_code: 'erroresDisney/error-validar-code',
  genera_code: 'erroresDisney/error-genera-code',
  validar_oferta_zunfo: 'erroresZunfo/error-validar-oferta',
  procesar_compra_zunfo: 'erroresZunfo/error-procesar-compra',
  consultar_reporte: 'erroresAverias/error-reporte-averia',
  validar_oferta_sva: 'erroresCanales/error-validar-oferta',
  comprar_oferta_sva: 'erroresCanales/error-comprar-oferta',
  datos_usuario: 'erroresMigraHogar/error-datos-usuario',
  estado_usuario: 'erroresMigraHogar/error-estado-usuario',
  ejecutar_compra: 'erroresMigraHogar/error-ejecutar-compra',
  servicio_dovrin: 'erroresDovrin/error-servicio-dovrin',
  validar_compra_paquete: 'erroresPaquetes/error-compra-paquete',
  consultar_paquete: 'erroresPaquetes/error-consultar-paquete',
  compra_motor_cpl: 'erroresCpl/error-compra-motor',
  oferta_contingencia_cpl: 'erroresCpl/error-oferta-contingencia',
  compra_postpago_cpl: 'erroresCpl/error-compra-postpago',
  compra_contingente_cpl: 'erroresCpl/error-comprar-contingente',
  compra_prepago_cpl: 'erroresCpl/error-compra-prepago',
  mostrar_oferta_mf: 'erroresMigraFibra/error-mostrar-oferta',
  comprar_oferta_mf: 'erroresMigraFibra/error-ejecutar-oferta',
} as const;
