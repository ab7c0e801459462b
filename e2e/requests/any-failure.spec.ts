import { anyFailure } from '../any-failure.ts';

const toMenu = ['Soporte', 'Solicitudes de mi línea'];

anyFailure([
  ['andres', 'v1/restrictions', ...toMenu, 'Suspender servicio temporalmente'],
  ['andres', 'v1/clientorders', ...toMenu, 'Mis solicitudes registradas'],
  ['lucia', 'v1/productinformation', 'Renovar mi equipo'],
]);
