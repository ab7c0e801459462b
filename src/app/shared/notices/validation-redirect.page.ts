import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { StartUpService } from '../../core/start-up/start-up.service';

/** Shows nothing: leads links of the streaming offers to the store, and all others to the start. */
@Component({
  selector: 'app-validation-redirect',
  template: '',
  host: { class: 'ion-page' },
})
export class ValidationRedirectPage {
  readonly flow = input<string>();

  constructor() {
    const router = inject(Router);
    const startUp = inject(StartUpService);
    whileInView(() => {
      if (this.flow() === 'zunfo')
        void router.navigateByUrl(`${MainRoutes.store}/store-streaming`, { replaceUrl: true });
      else startUp.open();
      return { unsubscribe: () => undefined };
    });
  }
}
