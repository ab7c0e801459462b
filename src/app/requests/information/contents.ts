import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import {
  isBundleProduct,
  isMobileProduct,
  isOfBundle,
  OriginSystems,
  ProductTypes,
} from '../../core/products/product-types';
import { rowOf } from '../../core/row-of';

type MessageKey = keyof typeof WhatsappMessageTexts;
type Product = { productID: number; originSystem?: string } | null;

/** Content of the page for a request that the app does not carry out itself. */
export interface Information {
  /** Title in the bar. */
  title: string;
  picture: string;
  heading: string;
  text: string;
  more?: string;
  /** Text at the end of the page, with a link. */
  extra?: { text: string; link: string };
  button?: string;
  /** Message for the assistant; null for a product without such a request. */
  message?: (product: Product) => MessageKey | null;
  /** Category, label and event of the page's view. */
  view: readonly [category: string, label: string, event?: string];
  /** Category of a tap that does not lead to the assistant. */
  tapCategory?: string;
  /** True when the page shows an attention code and a button to cancel. */
  hasAttentionCode?: boolean;
}

const ASSISTANT = 'Continuar con la asistencia';
const COLOR = 'assets/icon/svg/asistencia/color';
const STATUS = 'assets/quorvandix/generics-pages';

const help = (wish: string, verb = '') =>
  `Si deseas ${verb && `${verb} `}<b>${wish}</b>, contáctanos para ayudarte con el proceso.`;
const copyOf = (records: string) => `Si deseas obtener tu <b>${records}</b>`;

/** Picks a message by the kind of product: a mobile line, the bundle, any other. */
const byKind =
  (mobile: MessageKey, bundle: MessageKey, other: MessageKey) =>
  (product: Product): MessageKey =>
    isMobileProduct(product) ? mobile : isBundleProduct(product) ? bundle : other;
const always = (key: MessageKey) => () => key;
/** Picks a message by the kind of product; services of the newer back office have one of their own. */
const unlessQost =
  (qost: MessageKey, mobile: MessageKey, other: MessageKey) =>
  (product: Product): MessageKey =>
    product?.originSystem === OriginSystems.QOST ? qost : byKind(mobile, other, other)(product);

const { FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO } = ProductTypes;
const { POSTPAGO, RODIVED, PREPAGO } = ProductTypes;
const WITH_NUMBER: readonly number[] = [FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO];

const suspensionHistory = {
  title: 'Suspensiones temporales',
  heading: 'Obtén un historial de tus suspensiones',
  text: `${copyOf('historial de solicitudes de suspensión')} (máximo 2 años de antigüedad) contáctanos para ayudarte con el proceso.`,
  view: ['pageview', 'Historial suspensiones temporales'] as const,
};

const CONTENTS: Readonly<Record<string, Information>> = {
  'new-phoneline': {
    title: 'Añadir una nueva línea',
    picture: `${COLOR}/new-phoneline.img.svg`,
    heading: 'Obtén una línea nueva',
    text: 'Si deseas <b>añadir una línea nueva a tu servicio</b>, contáctanos por la asesora virtual para ayudarte con el proceso.',
    message: byKind('NEW_HIGHS_MOBILE', 'NEW_HIGHS_HOME_JX', 'NEW_HIGHS_HOME'),
    view: ['pageview', 'Añadir una nueva linea'],
  },
  'change-number': {
    title: 'Quiero cambiar mi número',
    picture: `${COLOR}/change-number.img.svg`,
    heading: 'Obtén un nuevo número',
    text: '', // `ownWords()` has it, by the kind of line
    message: (product) =>
      isMobileProduct(product) ||
      isBundleProduct(product) ||
      WITH_NUMBER.includes(product?.productID ?? 0)
        ? byKind(
            'CHANGE_TO_NUMBER_MOBILE',
            'CHANGE_TO_NUMBER_HOME_JX',
            'CHANGE_TO_NUMBER_HOME',
          )(product)
        : null,
    view: ['pageview', 'Cambiar mi numero'],
    tapCategory: 'Cambiar mi numero',
    hasAttentionCode: true,
  },
  'relocation-request': {
    title: 'Trasladar mi servicio',
    picture: `${COLOR}/relocation-request.img.svg`,
    heading: '¿Necesitas trasladar tus servicios?',
    text: help('trasladar tus servicios a otro domicilio'),
    more: 'Ten en cuenta que al realizar un traslado, cambias a una nueva dirección tus servicios contratados.',
    message: (product) =>
      isBundleProduct(product) ? 'SERVICE_TRANSFER_HOME_JX' : 'SERVICE_TRANSFER_HOME',
    view: ['pageview', 'Trasladar mi servicio'],
    hasAttentionCode: true,
  },
  'suspension-request': {
    title: 'Suspender servicio',
    picture: `${COLOR}/change-number.img.svg`,
    heading: 'Suspender mi servicio temporalmente',
    text: help('suspender tu servicio temporalmente'),
    message: unlessQost(
      'SUSPENSION_PLUS_SIMPLE',
      'TEMPORARY_SUSPENSION_MOBILE',
      'TEMPORARY_SUSPENSION_HOME',
    ),
    view: ['pageview', 'Suspender servicio'],
  },
  'claim-making': {
    title: 'Realizar queja o reclamo',
    picture: `${COLOR}/claim-making.img.svg`,
    heading: 'Registrar una disconformidad',
    text: 'Te ayudamos a resolver problemas con tus servicios Zelkoran asociados a <b>reclamos, quejas o apelaciones.</b>',
    extra: {
      text: '¿Deseas ver el estado de tus quejas, reclamos o apelaciones?',
      link: 'Ingresa aquí',
    },
    button: 'REGISTRA TU DISCONFORMIDAD',
    view: ['pageview', 'Realizar queja o reclamo'],
    tapCategory: 'Realizar queja o reclamo',
  },
  'download-of-contracts': {
    title: 'Descargar mis contratos',
    picture: `${COLOR}/accept-and-download-contracts.svg`,
    heading: 'Obtén el contrato de tus servicios',
    text:
      'Si deseas obtener tus contratos sigue los siguientes pasos:' +
      '<ol><li>Presiona en la parte inferior Continuar.</li>' +
      '<li>Ingresa al producto que deseas obtener el contrato.</li>' +
      '<li>Luego busca la opción Quieres ver tu contrato actual e ingresa.</li>' +
      '<li>Si tus contratos se encuentran disponibles los podrás ver sino los podrás solicitar.</li></ol>',
    button: 'CONTINUAR',
    view: ['', 'Descargar mis contratos'],
  },
  'service-greenfield-bloque-canales': {
    title: 'Bloques de canales',
    picture: `${COLOR}/bloque-canales-greenfield.svg`,
    heading: 'Adquiere bloques de canales',
    text: help('bloques de canales', 'contratar'),
    message: always('BLOQUE_CANALES_TO_BE'),
    view: ['', 'Comprar bloques'],
  },
  'service-greenfield-decos-repetidores': {
    title: 'Punto adicional y repetidores',
    picture: `${COLOR}/decos-repetidores-greenfield.svg`,
    heading: 'Adquiere puntos adicionales y/o repetidores',
    text: help('puntos adicionales y/o repetidores', 'contratar'),
    message: always('DECOS_REPETIDORES_TO_BE'),
    view: ['', 'Comprar equipos'],
  },
  'service-bloque-canales': {
    title: 'Bloques de canales',
    picture: `${STATUS}/refresh.svg`,
    heading: 'Estamos actualizando tu información',
    text: 'Dentro de poco podrás visualizar el bloque de canales que has contratado.',
    view: ['pageview', 'Bloque de Canales'],
  },
  'service-oll-bloque-canales': {
    title: 'Bloques de canales',
    picture: `${STATUS}/all-channels.svg`,
    heading: 'Disfruta tus canales favoritos',
    text: 'Actualmente ya haz adquirido todos los bloques de canales.',
    view: [
      'Bloques Hogar',
      'disfruta tus canales favoritos',
      'view_stopper_bloques_maximo_bloques',
    ],
  },
  'service-oll-decos-repetidores': {
    title: 'Punto adicional y repetidores',
    picture: `${STATUS}/all-equipment.svg`,
    heading: 'Disfruta de tus equipos',
    text: 'Actualmente ya haz adquirido todos los puntos adicionales y repetidores.',
    view: ['Equipos Hogar', 'disfruta de tus equipos', 'view_stopper_equipos_maximo_bloques'],
  },

  // no screen leads to these
  'suspension-history': {
    ...suspensionHistory,
    picture: `${COLOR}/suspension-history.img.svg`,
    message: (product) =>
      isBundleProduct(product) ? 'DETAIL_HISTORY_SUSPENSION_JX' : 'DETAIL_HISTORY_SUSPENSION_HOME',
  },
  'suspension-history-mobile': {
    ...suspensionHistory,
    picture: `${COLOR}/suspension-history-mobile.img.svg`,
    message: byKind(
      'DETAIL_HISTORY_SUSPENSION_MOBILE',
      'DETAIL_HISTORY_SUSPENSION_HOME',
      'DETAIL_HISTORY_SUSPENSION_HOME',
    ),
  },
  'relocation-history': {
    title: 'Traslados de mis servicios',
    picture: `${COLOR}/relocation-history.img.svg`,
    heading: 'Obtén un historial de traslados de tus servicios',
    text: `${copyOf('historial de solicitudes de traslado')} de tus servicios (máximo 2 años de antigüedad) contáctanos para ayudarte con el proceso.`,
    message: always('DETAIL_HISTORY_TRANSFER_HOME'),
    view: ['pageview', 'Historial traslados'],
  },
  'theft-suspension-history': {
    title: 'Suspensiones y bloqueos',
    picture: `${COLOR}/theft-suspension-history.img.svg`,
    heading: 'Obtén un historial de suspensión y bloqueo por robo de tu servicio',
    text: 'Si deseas obtener el <b>historial de solicitudes de suspensiones y bloqueos por robo</b> de tu servicio, contáctanos para poder ayudarte con el proceso.',
    message: always('DETAIL_HISTORY_FOR_THEFT_MOBILE'),
    view: ['pageview', 'Historial suspensiones y bloqueos'],
  },
  'chip-replacement-history': {
    title: 'Reposiciones de chip',
    picture: `${COLOR}/chip-replacement-history.img.svg`,
    heading: 'Obtén un historial de tus reposiciones de chip',
    text: 'Si deseas obtener el <b>historial de solicitudes de tus reposiciones de chip</b>, contáctanos para ayudarte con el proceso.',
    message: always('DETAIL_HISTORY_REPLACEMENT_MOBILE'),
    view: ['pageview', 'Reposicion chipz'], // the reports have this spelling
  },
  'additional-service-cancellation': {
    title: 'Cancelar servicio adicional',
    picture: `${COLOR}/additional-service-cancellation.img.svg`,
    heading: 'Cancela tus servicios adicionales',
    text: 'Si deseas <b>cancelar la suscripción</b> de uno o más de tus servicios adicionales, contáctanos para ayudarte con el proceso.',
    message: always('CANCEL_SERVICE_SVA_HOME'),
    view: ['pageview', 'Cancelar servicio adicional'],
  },
  'change-mobile-plan': {
    title: 'Cambiar mi plan',
    picture: `${COLOR}/change-plan-mobile.img.svg`,
    heading: 'Aumenta tu plan y te regalamos un bono de GB extra',
    text: '',
    extra: { text: 'Consulta por más planes', link: 'aquí' },
    button: 'CAMBIAR MI PLAN',
    view: ['pageview', 'Cambiar mi plan postpago'],
    tapCategory: 'Cambiar mi plan postpago',
  },
  'change-pre-post-paid-plan': {
    title: 'Cambiar mi plan',
    picture: `${COLOR}/change-prepost-paid-plan.img.svg`,
    heading: 'Cambia tu plan actual',
    text: help('cambiar tu plan de prepago a postpago'),
    message: always('MIGRATE_TO_PLAN_MOBILE_PRE'),
    view: ['pageview', 'Cambiar mi plan prepago'],
  },
  'service-unsubscription': {
    title: 'Dar de baja a mi servicio',
    picture: `${COLOR}/change-number.img.svg`,
    heading: 'Dar de baja a mi servicio',
    text: 'Si deseas <b>dar de baja definitivamente</b> a tu servicio, contáctanos para ayudarte con el proceso.',
    message: unlessQost('LOW_PLUS_SIMPLE', 'LOW_MOBILE', 'LOW_HOME'),
    view: ['pageview', 'Dar de baja a mi servicio'],
  },
  'service-greenfield-cambiar-plan': {
    title: 'Cambiar mi plan',
    picture: `${COLOR}/cambiar-plan-greenfield.svg`,
    heading: 'Cambiar mi plan',
    text: help('cambiar de plan'),
    message: always('CHANGE_PLAN_PLUS_SIMPLE'),
    view: ['pageview', 'Cambiar mi plan'],
  },
};

/** Content of a request's page; undefined for an unknown name in the address. */
export function informationFor(type: string, product: Product): Information | undefined {
  const content = rowOf(CONTENTS, type);
  if (!content) return undefined;
  const button = content.button ?? (content.message && ASSISTANT);
  return { ...content, button, ...ownWords(type, product?.productID ?? 0) };
}

/** Texts that differ by the kind of product. */
function ownWords(type: string, kind: number): Partial<Information> {
  const isBundle = isOfBundle({ productID: kind });
  const isLine = [POSTPAGO, PREPAGO, RODIVED].some((lineKind) => lineKind === kind);
  if (type === 'change-number') {
    const ownLine = isBundle ? 'fija o móvil de tu Zelkoran Total' : isLine ? 'móvil' : 'fija';
    return { text: help(`cambio de número para tu línea ${ownLine}`, 'realizar un') };
  }
  if (type === 'new-phoneline' && !isLine) {
    const picture = `${COLOR}/new-${isBundle ? 'jx' : 'fixed'}-phoneline.img.svg`;
    return { picture };
  }
  if (type === 'suspension-history' && kind === POSTPAGO)
    return { picture: `${COLOR}/theft-suspension-history.img.svg` };
  return {};
}
