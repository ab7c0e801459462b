import { ProductTypes as T } from './product-types';

/** Tests a product's kind; `id` is its `productID`. */
export class ProductTypeChecker {
  constructor(readonly id: number) {}

  isJX = () => this.is(T.JX);
  isTrio = () => this.is(T.TRIO);
  isTvFijo = () => this.is(T.DUO_TV_FIJO);
  isInternetFijo = () => this.is(T.DUO_INTERNET_FIJO);
  isTvInternet = () => this.is(T.DUO_TV_INTERNET);
  isFijo = () => this.is(T.FIJO);
  isInternetRouter = () => this.is(T.INTERNET_ROUTER);
  isTv = () => this.is(T.TV);
  isPostpago = () => this.is(T.POSTPAGO);
  isRodived = () => this.is(T.RODIVED);
  isPrepago = () => this.is(T.PREPAGO);
  isPostpagoJx = () => this.is(T.POSTPAGO_JX);
  isTrioJx = () => this.is(T.TRIO_JX);
  isInternetKetu = () => this.is(T.INTERNET_KETU);

  isPre = () => this.is(T.PREPAGO, T.RODIVED);
  isMono = () => this.is(T.FIJO, T.TV, T.INTERNET_ROUTER, T.INTERNET_KETU);
  isDuo = () => this.is(T.DUO_INTERNET_FIJO, T.DUO_TV_FIJO, T.DUO_TV_INTERNET);
  /** True for products with a fixed telephone line; the bundle has one. */
  hasFijo = () => this.is(T.FIJO, T.DUO_TV_FIJO, T.DUO_INTERNET_FIJO, T.TRIO, T.TRIO_JX, T.JX);
  isMobile = () => this.is(T.POSTPAGO, T.RODIVED, T.PREPAGO, T.POSTPAGO_JX);

  private is(...kinds: number[]): boolean {
    return kinds.includes(this.id);
  }
}
