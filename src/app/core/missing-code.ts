import { Injector } from '@angular/core';
import { SendingService } from './sending.service';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Words in the browsers' error messages when a part of the app cannot be fetched. */
const WORDS = /dynamically imported module|module script|MIME type/;

let isHandling = false;

/**
 * Loads the app anew when an error says that code is missing: without a network, or because a new version has replaced
 * the files. Returns false for any other error. `address` is that of the page that was to open.
 */
export function handleMissingCode(error: unknown, injector: Injector, address?: string): boolean {
  if (!WORDS.test(String(error))) return false;
  if (isHandling) return true;
  isHandling = true;
  const { isSending } = injector.get(SendingService);
  const uncover = injector.get(ExternalSpinnerService).cover({});
  import('./load-anew')
    .then(({ loadAnew }) => loadAnew(injector, address, isSending))
    .catch(() => undefined)
    .finally(() => {
      isHandling = false;
      uncover();
    });
  return true;
}
