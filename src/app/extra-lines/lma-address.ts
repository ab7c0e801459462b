import { MainRoutes } from '../core/constants/main-routes';
import { LmaRoutes } from '../core/constants/routes';

/** Wherever the flow was entered, it goes on here. */
export const lmaAddress = (page: keyof typeof LmaRoutes) =>
  `/${MainRoutes.extranet}${LmaRoutes[page]}`;
