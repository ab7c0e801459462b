import { FaultPages } from '../../assistance/addresses';
import { SelectedProduct } from '../../core/products/product-records';
import { HOME_NETWORK } from '../hand-off';
import { ServiceScope } from '../service-scope';

const FOLDER = 'assets/quorvandix/autogestion-hogar/';
const support = `${FaultPages.hub}/assistance-support/detail`;

export interface GestionMenuItem {
  titulo: string;
  subtitulo: string;
  img: string;
  target: string;
  /** Name of the entry, for the notice that a suspended customer gets. */
  label: string;
  event: string;
}

const item = (
  titulo: string,
  subtitulo: string,
  img: string,
  target: string,
  label: string,
  event: string,
): GestionMenuItem => ({
  titulo,
  subtitulo,
  img: `${FOLDER}menu/gestion-item-${img}.svg`,
  target,
  label,
  event: `gestiona_hogar_${event}_click`,
});

const DEVICES: Readonly<Record<ServiceScope, readonly [string, string]>> = {
  TV_RED: ['Módem y decos', 'Configura y reinicia tus dispositivos wifi'],
  ONLY_RED: ['Módem', 'Configura y reinicia tu equipo de Wifi'],
  ONLY_TV: ['Decos', 'Configura y reinicia tus dispositivos de TV'],
};

export function getGestionMenuItems(scope: ServiceScope): readonly GestionMenuItem[] {
  const isTv = scope === 'ONLY_TV';
  const network = [
    item(
      'Redes WIFI',
      'Claves, enciende, apaga, oculta Wifi.',
      'redes',
      `${HOME_NETWORK}/redes-wifi/0/0`,
      'Redes wifi',
      'redes',
    ),
    item(
      'Mis dispositivos',
      'Gestiona dispositivos conectados a tu red',
      'dispositivos',
      `${HOME_NETWORK}/dispositivos-wifi`,
      'Dispositivos Wifi',
      'disp',
    ),
  ];
  const tips = `Saca el máximo provecho a tu ${isTv ? 'TV' : 'wifi'}`;
  return [
    ...(isTv ? [] : network),
    item(
      ...DEVICES[scope],
      'repetidores',
      `${HOME_NETWORK}/router-decos`,
      'Router y decos',
      'modem_y_deco',
    ),
    item('Tips', tips, 'tips', `${support}/2`, 'Tips Educativos', 'tips'),
    item(
      'Soporte técnico',
      'Resuelve averías y otros problemas',
      'soporte',
      FaultPages.hub,
      'Soporte Tecnico',
      'soporte',
    ),
  ];
}

/** Card with the home's services, and the button that checks them. */
export function serviceCard(product: SelectedProduct, scope: ServiceScope) {
  return scope === 'ONLY_TV'
    ? {
        img: `${FOLDER}gestion-hogar-tv-inicio.svg`,
        titulo: 'TV',
        desc: '105 SD + 75 HD',
        button: 'Diagnosticar',
        target: `${FaultPages.picker}/GHCableTv`,
        label: 'Diagnosticar CableTV',
        event: 'gestiona_hogar_diagnosticar_click',
      }
    : {
        img: `${FOLDER}gestion-hogar-internet-inicio.svg`,
        titulo: 'Internet',
        desc: product.internetSpeed ? `${product.internetSpeed} Megas` : '',
        button: 'Medir velocidad',
        target: `${support}/1`,
        label: 'Medir Velocidad',
        event: 'gestiona_hogar_medir_click',
      };
}
