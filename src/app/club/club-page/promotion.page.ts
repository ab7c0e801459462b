import { Component } from '@angular/core';
import { clubPagesOnTheWeb } from '../../../environments/club';
import { HeaderComponent } from '../../shared/header/header.component';
import { WebPageDirective } from '../../shared/iframe/web-page.directive';
import { SafePipe } from '../../shared/pipes/safe.pipe';

/** Shows the operator's web page with the offers for club members, which may open outside the app. */
@Component({
  selector: 'app-promotion-page',
  imports: [HeaderComponent, SafePipe, WebPageDirective],
  template: `
    <app-header title="Beneficios" backTo="/intranet/zelkoran-club" />
    <iframe appWebPage title="Beneficios" [src]="address | safe"></iframe>
  `,
  styles: `
    iframe {
      flex: 1;
      width: 100%;
      border: 0;
      background: var(--mz-surface);
    }
  `,
  host: { class: 'ion-page' },
})
export class PromotionPage {
  protected readonly address = clubPagesOnTheWeb.promotions;
}
