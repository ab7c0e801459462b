import { TICK } from '../any-failure.ts';

const REQUESTS = '/intranet/deeplink/asistencia-solicitudes';

/** All orders of the app, with the way from the home to the last button. */
export const ORDERS: readonly {
  order: string;
  customer: string;
  /** Taps until only the last button is left, as in a `Flow`. */
  taps: readonly string[];
  /** Last button, and the operation that its tap calls. */
  send: string;
  operation: string;
  /** Heading after the order. */
  end: string;
  /** Heading when the answer was lost, and the order was taken. */
  late?: string;
}[] = [
  {
    order: 'the suspension of a home',
    customer: 'consuelo',
    taps: [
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
    order: 'the cancellation of a home',
    customer: 'consuelo',
    taps: [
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
    order: 'a plan for a home',
    customer: 'consuelo',
    taps: ['Mejorar mi velocidad de internet', '¡Lo quiero!', 'Número celular=945000001', TICK],
    send: 'Contratar',
    operation: 'v1/events',
    end: '¡Solicitud exitosa!',
  },
  {
    order: 'a block of channels',
    customer: 'amalia',
    taps: ['Bloques de canales', 'Lo quiero: Bloque Cine'],
    send: 'Contratar',
    operation: 'v1/events',
    end: 'Pedido exitoso',
  },
  {
    order: 'a plan for calls',
    customer: 'amalia',
    taps: [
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
    order: 'a plan for a line',
    customer: 'leoncio',
    taps: ['/intranet/store/store-upselling-mobile', '¡Lo quiero!'],
    send: 'Solicitar',
    operation: 'v1/events',
    end: '¡Mejora de plan exitosa!',
    late: 'proceso',
  },
  {
    order: 'the streaming service',
    customer: 'felisa',
    taps: ['/intranet/store/store-streaming', 'Ver detalle: Zelkoran TV App Plus'],
    send: 'Comprar S/14.95 x3 meses',
    operation: 'v1/events',
    end: 'Compra exitosa',
  },
  {
    order: 'an additional line',
    customer: 'ofelia',
    taps: [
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
    order: 'a package',
    customer: 'lucia',
    taps: ['Comprar paquetes', 'Lo quiero: 3 GB', TICK],
    send: 'PAGAR',
    operation: 'v1/packagemobile',
    end: 'Tu paquete se encuentra activo',
    late: 'Tu paquete podría estar activo',
  },
  {
    order: 'a bonus',
    customer: 'lucia',
    taps: ['/intranet/summary/benefits', TICK],
    send: 'Activar mi beneficio',
    operation: 'canjearBono',
    end: 'Beneficio activado',
  },
];
