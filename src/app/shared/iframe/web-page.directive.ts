import { Directive } from '@angular/core';

/**
 * A web page that may do more than show itself: open others beside the app, lead on from it at a tap, and hand out
 * files. Angular takes what a frame may do only as a fixed text.
 */
@Directive({
  selector: 'iframe[appWebPage]',
  host: {
    sandbox:
      'allow-popups allow-top-navigation-by-user-activation allow-downloads allow-popups-to-escape-sandbox allow-same-origin allow-scripts allow-forms',
  },
})
export class WebPageDirective {}
