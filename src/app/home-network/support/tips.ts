import { FaultPages } from '../../assistance/addresses';

const PICTURES = 'assets/img/assistance/support/';
const FOLDER = `${PICTURES}support-menu-tips/`;
const SUPPORT = `${FaultPages.hub}/assistance-support`;

export const TIPS_MENU = `${SUPPORT}/detail/2`;
export const tipsPage = (id: number) => `${SUPPORT}/tips/${id}`;

/** Topics of the menu, with the events of their taps. */
export const TIPS_TOPICS = [
  {
    id: 1,
    titulo: 'Cuidados de la fibra',
    img: `${FOLDER}supportTips-Fibra.svg`,
    events: ['cuidados de fibra', 'tips_cuidados_fibra_click'],
  },
  {
    id: 2,
    titulo: 'Conexión Wifi',
    img: `${FOLDER}supportTips-ConexWifi.svg`,
    events: ['conexión wifi', 'tips_conexion_wifi_click'],
  },
  {
    id: 3,
    titulo: 'Equipo Hogar',
    img: `${FOLDER}supportTips-Hogar.svg`,
    events: ['equipo hogar', 'tips_equipo_hogar_click'],
  },
] as const;

export interface TipsView {
  img: string;
  /** Tips with bold words. */
  items: readonly string[];
  /** True when the items are numbered as in the picture. */
  isNumbered?: true;
  /** Label and event of the button that shows this view, when a topic has two. */
  name?: string;
  click?: string;
  /** Events when it opens, and when the customer leaves it by "Atrás". */
  view?: string;
  event: string;
  left: readonly [label: string, event: string];
}

/** Tips by their topic. The modem is seen from two sides. */
export const TIPS: Readonly<Record<number, readonly TipsView[]>> = {
  1: [
    {
      img: `${PICTURES}PASO_1_support.svg`,
      items: [
        'Para una mejor experiencia, siempre navega cerca a tu módem',
        'Establece una clave WIFI que puedas recordar y anótala siempre, para que todos tus dispositivos estén conectados.',
        'Conecta tu <b>Smart TV, consolas, laptops, repetidor, decodificador</b> y otros, preferentemente <b>con cable de red (Ethernet)</b>',
      ],
      view: 'cuidados de la fibra',
      event: 'home_cuidados_fibra',
      left: ['atras-cuidados', 'cuidados_fibra_atras_click'],
    },
  ],
  2: [
    {
      img: `${FOLDER}menu-tips-opciones/tips-wifi.svg`,
      items: [
        'Mantén alejado tu router de elementos que provoquen intermitencia: parlantes bluetooth, espejos, monitor de bebés y control de consola.',
        'Ubica tu router en una zona central de tu casa, en posición horizontal, elevado y despejado.',
        'Amplía tu cobertura WiFi con un repetidor Kovel WiFi.',
      ],
      view: 'conexion wifi',
      event: 'home_conexion_wifi',
      left: ['atras-conexion', 'conexion_wifi_atras_click'],
    },
  ],
  3: [
    {
      img: `${FOLDER}menu-tips-opciones/tips-Hogar.svg`,
      items: [
        'Servicio de internet',
        '<b>WiFi Plus</b> banda 5Ghz activa',
        'WiFi banda 2.4Ghz activa',
        'Servicio de telefonía activo',
      ],
      isNumbered: true,
      name: 'Vista frontal',
      click: 'vista frontal',
      view: 'equipos hogar frontal',
      event: 'home_equipos_hogar_frontal',
      left: ['atras-equipos hogar frontal', 'home_equipos_hogar_frontal_atras_click'],
    },
    {
      img: `${FOLDER}supportTips-Hogar2.svg`,
      items: [
        'Alimentación eléctrica',
        'Botón ON/OFF encendido/apagado',
        'Puerto óptico Fibra',
        'Puerto de Voz',
        'Puertos Ethernet Gigabit (Cable red)',
        'Botón WPS 2.4 Ghz',
        'Botón WPS 5 Ghz',
        'Botón Reset Factory',
      ],
      isNumbered: true,
      name: 'Vista Posterior',
      click: 'vista pendiente', // the reports use this name
      event: 'home_equipos_hogar_posterior',
      left: ['atras-equipos hogar posterior', 'home_equipos_hogar_posterior_atras_click'],
    },
  ],
};
