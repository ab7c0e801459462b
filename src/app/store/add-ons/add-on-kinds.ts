/** Event of a step: its name for Firebase, then the tag manager's category, action and label. */
export type StepEvent = readonly [event: string, category: string, action: string, label: string];

interface Kind {
  /** Type of the add-on's offers in the catalogue, and of its orders in the restrictions. */
  catalogType: 'MULTIDESTINO' | 'TARVESCA';
  title: string;
  icon: string;
  /** Text below the add-on's name about its use, in markup. */
  text: string;
  events: Readonly<
    Record<'detail' | 'next' | 'summary' | 'terms' | 'accept' | 'order' | 'bought', StepEvent>
  >;
}

const calls = 'planes multidestino';
const security = 'tarvesca';

/** Add-ons of a home, except for channels and equipment, by their names in the address. */
export const ADD_ONS: Readonly<Record<'multidestino' | 'full-security', Kind>> = {
  multidestino: {
    catalogType: 'MULTIDESTINO',
    title: 'Planes Multidestino',
    icon: 'assets/icon/svg/multidestino.svg',
    text: 'Permite llamadas locales / nacionales (Fijo y Móvil) de cualquier operador, llamadas Rurales y Larga Distancia Internacional (Fija y Móvil)',
    events: {
      detail: ['view_planes_multidestino_P2', 'pageview', 'view', `${calls} P2`],
      next: ['planes_multidestino_continuar_P2_click', calls, 'click', 'continuar p2'],
      summary: ['view_planes_multidestino_P3', 'pageview', 'view', `${calls} P3`],
      terms: ['planes_multidestino_tyc_P3_click', calls, 'click', 't&c p3'],
      accept: ['planes_multidestino_aceptar_P3_click', calls, 'click', 'aceptar p3'],
      order: ['planes_multidestino_contratar_P3_click', calls, 'click', 'contratar p3'],
      bought: ['view_planes_multidestino_P4', 'pageview', 'view', `${calls} P4`],
    },
  },
  'full-security': {
    catalogType: 'TARVESCA',
    title: 'Tarvesca',
    icon: 'assets/quorvandix/svas/serv-principal.svg',
    text: 'Protege a tus seres queridos de los ataques y peligros del internet, adquiere <b>Tarvesca AHORA.</b>',
    events: {
      detail: ['view_tarvesca_P1', 'pageview', 'view', `${security} P1`],
      next: ['tarvesca_continuar_P1_click', security, 'click', 'continuar p1'],
      summary: ['view_tarvesca_P2', 'pageview', 'view', `${security} P2`],
      terms: ['tarvesca_tyc_P2_click', 'pageview', 'view', 't&c'],
      accept: ['tarvesca_aceptar_P2_click', security, 'click', 'aceptar'],
      order: ['tarvesca_contratar_P2_click', 'pageview', 'view', 'contratar'],
      bought: ['view_tarvesca_P3', 'pageview', 'view', `${security} P3`],
    },
  },
};

export type AddOnKind = keyof typeof ADD_ONS;

export const addOnKind = (type: string | undefined): AddOnKind =>
  type === 'full-security' ? type : 'multidestino';
