/** Reasons for a repeater. */
export const REPEATER_BENEFITS = [
  {
    title: 'Mayor cobertura Wifi',
    text: 'Duplica tu cobertura con el repetidor Wifi Plus. Ideal para hogares de más de 50 m2 o más de un piso.',
  },
  {
    title: 'Más dispositivos',
    text: 'El repetidor te permite mantener más equipos conectados al mismo tiempo y disfrutar de una mejor experiencia en familia.',
  },
  {
    title: 'Menor interferencia',
    text: '¡Olvídate de los problemas de conexión! Disfruta una experiencia diferente con la doble banda simultánea',
  },
];

/** Reasons for a decoder that goes online. */
export const DECODER_BENEFITS = [
  {
    title: 'Acceso Zelkoran Play',
    text: 'El mejor contenido cuando quieras. Miles de series y películas disponibles en tu TV.',
  },
  {
    title: 'Retrocede la programación',
    text: '¡Deja de perderte tu serie favorita! Disfruta el contenido de las últimas 24 horas en cualquier momento.',
  },
  {
    title: 'Pausa y retrocede tus programas en vivo',
    text: 'La mejor manera de ver televisión en vivo para que no te pierdas de nada.',
  },
];
