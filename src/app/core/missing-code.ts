import { Injector } from '@angular/core';
import { SendingService } from './sending.service';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Words in the browsers' error messages when a part of the app cannot be fetched. */
const WORDS = /dynamically imported module|module script|MIME type/;

let isHandling = false;

/**
 * Reloads the app when an error says that a part of its code cannot be fetched: there is no network, or a new version
 * has replaced the files. Returns false for any other error. `address` is the page that should have opened.
 */
export function handleMissingCode(error: unknown, injector: Injector, address?: string): boolean {
  if (!WORDS.test(String(error))) return false;
  if (isHandling) return true;
  isHandling = true;
  const { isSending } = injector.get(SendingService);
  const uncover = injector.get(ExternalSpinnerService).cover({});
  import('./reload')
    .then(({ reloadAt }) => reloadAt(injector, address, isSending))
    .catch(() => undefined)
    .finally(() => {
      isHandling = false;
      uncover();
    });
  return true;
}
