import { MainRoutes } from '../../core/constants/main-routes';

/** Names in analytics for the page on which the customer went back. The first matching address counts. */
const ORIGINS: readonly (readonly [part: string, label: string | null])[] = [
  ['store-upselling', 'tienda upselling'],
  ['home', null], // reported as the kind of product
  ['store-sva2', 'tienda sva2'],
  ['store-sva', 'tienda sva'],
  ['store-device', 'tienda equipos'],
  ['store-detail', 'tienda detalle equipos'],
  ['store-error', 'tienda error'],
  ['store-summary', 'tienda resumen'],
  [`${MainRoutes.home}/lma/affiliate-line`, 'lma afiliar linea'],
  [`${MainRoutes.home}/lma/compare-benefits`, 'lma comparar beneficios'],
  [`${MainRoutes.home}/lma/summary`, 'lma resumen'],
  [`${MainRoutes.home}/lma/terms`, 'lma terminos'],
  [`${MainRoutes.home}/lma/success`, 'lma success'],
  [`${MainRoutes.home}/lma/error`, 'lma error'],
  [`${MainRoutes.home}/lma/empty`, 'lma empty'],
  [`${MainRoutes.home}/lma/affiliates`, 'lma afiliados'],
  [`${MainRoutes.home}/lma/login`, 'lma ingresar'],
  [`${MainRoutes.home}/lma`, 'lma home'],
  ['profile', 'perfil'],
];

export function getOriginBack(url: string, homeLabel: string | null): string | null | undefined {
  const origin = ORIGINS.find(([part]) => url.includes(part));
  return origin && (origin[1] ?? homeLabel);
}
