import { Routes } from '@angular/router';

const notice = (path: string) => ({
  path,
  data: { notice: path },
  loadComponent: () => import('./amazon-notice.page').then((m) => m.AmazonNoticePage),
});
const subscriber = () => import('./amazon-suscriber.page').then((m) => m.AmazonSuscriberPage);

/** Pages of the partner's video that comes with the plan; their addresses lie below the home. */
export const amazonPages: Routes = [
  {
    path: 'view-amazon',
    loadComponent: () => import('./home-amazon.page').then((m) => m.HomeAmazonPage),
  },
  {
    path: 'amazon-terms',
    loadComponent: () => import('./amazon-terms.page').then((m) => m.AmazonTermsPage),
  },
  { path: 'view-amazon-suscriber', loadComponent: subscriber },
  { path: 'view-amazon-process', data: { isNew: true }, loadComponent: subscriber },
  notice('view-amazon-no'),
  notice('view-amazon-payments'),
  notice('view-amazon-ups'),
  notice('view-amazon-unsure'),
  notice('amazon-stopper-mobile'),
  notice('amazon-cancel'),
  notice('amazon-cancel-bye'),
  notice('amazon-cancel-retry'),
  {
    path: 'amazon-cancel-message',
    loadComponent: () =>
      import('./amazon-cancel-message.page').then((m) => m.AmazonCancelMessagePage),
  },
];
