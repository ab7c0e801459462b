import { Params, Routes } from '@angular/router';

export type FooterTabId = 'home' | 'bills' | 'support' | 'store' | 'club';

/**
 * What the `data` of a signed-in page's route may say of the footer, for the pages below it, too. Without a word it
 * shows, and the home's tab is marked.
 */
export interface FooterData {
  footer?: boolean | ((params: Params) => boolean);
  /** The marked tab, or none. */
  tab?: FooterTabId | null;
  /** What Firebase learns when the page opens. */
  footerEvent?: string;
}

/** Each of these pages has the whole height. */
export const withoutFooter = (pages: Routes): Routes =>
  pages.map((page) => ({ ...page, data: { footer: false, ...page.data } }));
