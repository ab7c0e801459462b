import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';

/**
 * Guards a page that needs a choice from another page: without it, `chooser` opens instead. So an address, which
 * anybody can write, never says what is bought, for whom and at what price. Both functions may call `inject()`.
 */
export const needsChoice =
  (isChosen: () => boolean, chooser: string | (() => string)): CanActivateFn =>
  () =>
    isChosen() ||
    new RedirectCommand(
      inject(Router).parseUrl(typeof chooser === 'string' ? chooser : chooser()),
      { replaceUrl: true },
    );
