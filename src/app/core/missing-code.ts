import { Injector } from '@angular/core';
import { SendingService } from './sending.service';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** What browsers say when a part of the app cannot be fetched, each in its own words. */
const WORDS = /dynamically imported module|module script|MIME type/;

let isFollowed = false;

/**
 * A tap has asked for code that is not there: without a network, or because a new version of the app has taken
 * its files away. Gives whether that is what has failed. `address`: of the page that was to open.
 */
export function followMissingCode(error: unknown, injector: Injector, address?: string): boolean {
  if (!WORDS.test(String(error))) return false;
  if (isFollowed) return true;
  isFollowed = true;
  const { isSending } = injector.get(SendingService);
  const uncover = injector.get(ExternalSpinnerService).cover({});
  import('./load-anew')
    .then(({ loadAnew }) => loadAnew(injector, address, isSending))
    .catch(() => undefined)
    .finally(() => {
      isFollowed = false;
      uncover();
    });
  return true;
}
