import { Route } from '@angular/router';
import { FooterData } from '../../core/navigation/footer';

/** Route that shows a web page. `HostedPageService` gets its address before the route opens. */
export function hostedPage(
  path: string,
  /** Where back leads: always to `backTo`, or to `below` only when no page lies below. Without both: home. */
  data: FooterData & { backTo?: string; below?: string } = {},
): Route {
  return {
    path,
    data,
    loadComponent: () => import('./iframe.page').then((m) => m.IframePageComponent),
  };
}
