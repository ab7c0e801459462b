import { Directive } from '@angular/core';

/**
 * Lets a web page in a frame open other pages beside the app, leave the app at a tap, and offer downloads. Angular
 * takes these permissions only as a fixed text.
 */
@Directive({
  selector: 'iframe[appWebPage]',
  host: {
    sandbox:
      'allow-popups allow-top-navigation-by-user-activation allow-downloads allow-popups-to-escape-sandbox allow-same-origin allow-scripts allow-forms',
  },
})
export class WebPageDirective {}
