import { Params, Routes } from '@angular/router';

export type FooterTabId = 'home' | 'bills' | 'support' | 'store' | 'club';

/**
 * Fields for the `data` of a signed-in page's route, and of its child routes. Without them the footer shows, with the
 * home's tab marked.
 */
export interface FooterData {
  footer?: boolean | ((params: Params) => boolean);
  /** The marked tab; null marks none. */
  tab?: FooterTabId | null;
  /** Event that Firebase gets when the page opens. */
  footerEvent?: string;
}

/** Hides the footer on these pages. */
export const withoutFooter = (pages: Routes): Routes =>
  pages.map((page) => ({ ...page, data: { footer: false, ...page.data } }));
