import { Route } from '@angular/router';

/** A route that shows the web page which `ModalService.setExternalUrl` was told before. */
export function hostedPage(
  path: string,
  /** Where back leads if not home, and the layout that the header begins with. */
  data: { backButton?: string; type?: number } = {},
): Route {
  return {
    path,
    data,
    loadComponent: () => import('./iframe.page').then((m) => m.IframePageComponent),
  };
}
