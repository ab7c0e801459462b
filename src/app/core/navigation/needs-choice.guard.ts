import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';

/**
 * Guards a page that needs a choice from another page: without a choice, the page at `chooser` opens instead. Anybody
 * can write an address, so an address must not decide what is bought, for whom and at which price. Both functions may
 * call `inject()`.
 */
export const needsChoice =
  (isChosen: () => boolean, chooser: string | (() => string)): CanActivateFn =>
  () =>
    isChosen() ||
    new RedirectCommand(
      inject(Router).parseUrl(typeof chooser === 'string' ? chooser : chooser()),
      { replaceUrl: true },
    );
