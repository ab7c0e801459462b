import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from './constants/main-routes';

/** Words in the browsers' error messages when a part of the app cannot be fetched. */
const WORDS = /dynamically imported module|module script|MIME type/;

/**
 * Opens the page about the missing network when an error says that a part of the app's code cannot be fetched. This
 * happens only in a browser: a phone has all parts. Returns false for any other error.
 */
export function handleMissingCode(error: unknown, injector: Injector): boolean {
  if (!WORDS.test(String(error))) return false;
  import('../shared/notices/offline.page')
    .then(() => injector.get(Router).navigateByUrl(MainRoutes.no_connection, { replaceUrl: true }))
    .catch(() => undefined); // this page cannot be fetched, either
  return true;
}
