import { Routes } from '@angular/router';
import { firstFor } from '../core/links/only-for';
import { withoutFooter } from '../core/navigation/footer';
import { amazonPages } from './amazon/amazon.routes';
import { benefitPages } from './benefit/benefit.routes';
import { canBuyStreaming } from './streaming/streaming-line';

const externalEntry = () =>
  import('./streaming/entry/external-entry.page').then((m) => m.StreamingExternalEntryPage);

export const inStore = withoutFooter([
  {
    path: 'store-streaming/stopper-zunfo/:type',
    loadComponent: () =>
      import('./streaming/offers/stoppers.page').then((m) => m.StreamingStopperPage),
  },
  {
    path: 'store-streaming',
    canActivate: [firstFor(canBuyStreaming)],
    loadComponent: () =>
      import('./streaming/offers/store-streaming.page').then((m) => m.StoreStreamingPage),
  },
  {
    path: 'streaming-gowp',
    loadComponent: () =>
      import('./streaming/offers/adviser.page').then((m) => m.StreamingAdviserPage),
  },
]);

export const inIntranet = withoutFooter([
  {
    path: 'zunfo/zunfo-redirect',
    loadComponent: () => import('./streaming/entry/entry.page').then((m) => m.StreamingEntryPage),
  },
  { path: 'zunfo/zunfo-redirect-external', loadComponent: externalEntry },
  {
    path: 'zunfo',
    loadComponent: () => import('./streaming/purchase/zunfo.page').then((m) => m.ZunfoPage),
  },
  ...benefitPages,
]);

export const inSummary = withoutFooter(amazonPages);

export const inLinks: Routes = [
  { path: 'zunfo-external/:encryptedParam', loadComponent: externalEntry },
];
