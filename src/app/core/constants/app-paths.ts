import { ProductTypes } from '../products/product-types';
import { MainRoutes } from './main-routes';
import { StoreRoutes } from './routes';

/** The names under which store and request pages know these paths and kinds. */
export const appRoutePaths = {
  home: MainRoutes.home,
  gestion_hogar: MainRoutes.gestionhogar,
  store: MainRoutes.store,
} as const;

export const appStoreRoutePaths = {
  summary: StoreRoutes.summary,
  contract: StoreRoutes.contract,
  upselling: StoreRoutes.upselling,
  storeConfirmation: StoreRoutes.storeConfirmation,
  storeError: StoreRoutes.storeError,
  more_plans: StoreRoutes.more_plans,
} as const;

export const appProductIds = {
  zelkoranTotal: ProductTypes.JX,
  postpago: ProductTypes.POSTPAGO,
} as const;
