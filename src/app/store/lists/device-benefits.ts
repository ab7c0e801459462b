const SHOP = 'assets/icon/svg/shop/';

/** Benefits of a repeater. */
export const REPEATER_BENEFITS = [
  {
    icon: `${SHOP}internet-blue-shop.svg`,
    title: 'Mayor cobertura Wifi',
    text: 'Duplica tu cobertura con el repetidor Wifi Plus. Ideal para hogares de más de 50 m2 o más de un piso.',
  },
  {
    icon: 'assets/quorvandix/autogestion-hogar/dispositivos-wifi/dispo-icon-all-device.svg',
    title: 'Más dispositivos',
    text: 'El repetidor te permite mantener más equipos conectados al mismo tiempo y disfrutar de una mejor experiencia en familia.',
  },
  {
    icon: `${SHOP}feature-decohd.svg`,
    title: 'Menor interferencia',
    text: '¡Olvídate de los problemas de conexión! Disfruta una experiencia diferente con la doble banda simultánea',
  },
];

/** Benefits of a smart TV device. */
export const DECODER_BENEFITS = [
  {
    icon: 'assets/icon/play_icon.svg',
    title: 'Acceso Zelkoran Play',
    text: 'El mejor contenido cuando quieras. Miles de series y películas disponibles en tu TV.',
  },
  {
    icon: `${SHOP}tv-blue-shop.svg`,
    title: 'Retrocede la programación',
    text: '¡Deja de perderte tu serie favorita! Disfruta el contenido de las últimas 24 horas en cualquier momento.',
  },
  {
    icon: `${SHOP}filters-icon/icon-filter-completa-tv.svg`,
    title: 'Pausa y retrocede tus programas en vivo',
    text: 'La mejor manera de ver televisión en vivo para que no te pierdas de nada.',
  },
];
