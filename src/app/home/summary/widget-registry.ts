import { Type } from '@angular/core';

export interface WidgetCard {
  /** By which other flows know that the home has this card. */
  selector: string;
  /** Loaded when a home needs it first. */
  load: () => Promise<Type<unknown>>;
}

/**
 * The card of each widget name. The back end says which widgets a product has; one without a row
 * here does not show.
 */
export const WIDGET_CARDS: Readonly<Record<string, WidgetCard>> = {
  BannerComponent: {
    selector: 'app-banner',
    load: () => import('../banner/banner.component').then((m) => m.BannerComponent),
  },
  PayAmountJoinComponent: {
    selector: 'app-pay-amount-join',
    load: () => import('../tiles/pay-amount-join.component').then((m) => m.PayAmountJoinComponent),
  },
  RedirectOsiptelComponent: {
    selector: 'app-redirect-osiptel',
    load: () =>
      import('../tiles/redirect-osiptel.component').then((m) => m.RedirectOsiptelComponent),
  },
  BalanceComponent: {
    selector: 'app-balances',
    load: () => import('../balances/balances.component').then((m) => m.BalancesComponent),
  },
};
