import { TICK } from '../any-failure.ts';

const REQUESTS = '/intranet/deeplink/asistencia-solicitudes';

/** All orders of the app, with the way from the home to the last button. */
export const ORDERS: readonly {
  what: string;
  customer: string;
  /** Taps until only the last button is left, as in a `Road`. */
  road: readonly string[];
  /** Last button, and the operation that its tap calls. */
  send: string;
  operation: string;
  /** Heading after the order. */
  end: string;
  /** Heading when the answer was lost, and the order was found. */
  late?: string;
}[] = [
  {
    what: 'the suspension of a home',
    customer: 'consuelo',
    road: [
      REQUESTS,
      'Suspender servicio temporalmente',
      'Selecciona tus fechas',
      'Continuar',
      'Selecciona un motivo=Me voy de viaje',
      TICK,
      'Continuar',
      TICK,
    ],
    send: 'Continuar',
    operation: 'v1/events',
    end: 'Tu solicitud se envió con éxito',
    late: 'en proceso',
  },
  {
    what: 'the cancellation of a home',
    customer: 'consuelo',
    road: [
      REQUESTS,
      'Gestionar la baja de mi servicio',
      'Selecciona un motivo=No deseo indicar',
      'Contrato',
      'Aceptar',
      'Si, dar de baja a mi línea',
      TICK,
    ],
    send: 'Continuar',
    operation: 'v1/events',
    end: 'Tu solicitud se envió con éxito',
    late: 'en proceso',
  },
  {
    what: 'a plan for a home',
    customer: 'consuelo',
    road: ['Mejorar mi velocidad de internet', '¡Lo quiero!', 'Número celular=945000001', TICK],
    send: 'Contratar',
    operation: 'v1/events',
    end: '¡Solicitud exitosa!',
  },
  {
    what: 'a block of channels',
    customer: 'amalia',
    road: ['Bloques de canales', 'Lo quiero: Bloque Cine'],
    send: 'Contratar',
    operation: 'v1/events',
    end: 'Pedido exitoso',
  },
  {
    what: 'a plan for calls',
    customer: 'amalia',
    road: [
      '/intranet/store/store-sva-hogar/sva-multidestino',
      'La quiero: PLAN MULTIDESTINO ILIMITADO',
      'Continuar',
      TICK,
      'Acepto',
    ],
    send: 'Contratar',
    operation: 'v1/events',
    end: 'Pedido exitoso',
  },
  {
    what: 'a plan for a line',
    customer: 'leoncio',
    road: ['/intranet/store/store-upselling-mobile', '¡Lo quiero!'],
    send: 'Solicitar',
    operation: 'v1/events',
    end: '¡Mejora de plan exitosa!',
    late: 'proceso',
  },
  {
    what: 'the streaming service',
    customer: 'felisa',
    road: ['/intranet/store/store-streaming', 'Ver detalle: Zelkoran TV App Plus'],
    send: 'Comprar S/14.95 x3 meses',
    operation: 'v1/events',
    end: 'Compra exitosa',
  },
  {
    what: 'an additional line',
    customer: 'ofelia',
    road: [
      'Postpago',
      'Zelkoran Total',
      'Líneas móviles adicionales',
      'Afilia una línea',
      'Selecciona',
      'Tus líneas postpago',
      'Afiliar 951 000 022',
      'Continuar',
      'Correo electrónico=ofelia@example.com',
      'términos y condiciones',
      'Aceptar',
    ],
    send: 'Cambiar plan',
    operation: 'acceptCondition',
    end: 'Afiliación exitosa',
    late: 'En Proceso',
  },
  {
    what: 'a package',
    customer: 'lucia',
    road: ['Comprar paquetes', 'Lo quiero: 3 GB', TICK],
    send: 'PAGAR',
    operation: 'v1/packagemobile',
    end: 'Tu paquete se encuentra activo',
  },
  {
    what: 'a bonus',
    customer: 'lucia',
    road: ['/intranet/summary/benefits', TICK],
    send: 'Activar mi beneficio',
    operation: 'canjearBono',
    end: 'Beneficio activado',
  },
];
