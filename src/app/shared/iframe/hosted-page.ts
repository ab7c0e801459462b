import { Route } from '@angular/router';
import { FooterData } from '../../core/navigation/footer';

/** A route that shows the web page which `HostedPageService` was told before. */
export function hostedPage(
  path: string,
  /** Where back leads if not home: whatever page lies below, or only when none does. */
  data: FooterData & { backTo?: string; below?: string } = {},
): Route {
  return {
    path,
    data,
    loadComponent: () => import('./iframe.page').then((m) => m.IframePageComponent),
  };
}
