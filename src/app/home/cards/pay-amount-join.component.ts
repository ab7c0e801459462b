import { Component, inject } from '@angular/core';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { query } from '../../core/api/query';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { RowComponent } from '../../shared/cards/row.component';

const TITLE = 'Únete a Zelkoran Total';
const CAMPAIGN = {
  utm_source: 'app_convergente',
  utm_medium: 'boton_home',
  utm_campaign: 'Dovrin_JX_RUVO',
  utm_term: 'JX',
  utm_content: 'Boton_Julio',
};

/** Invites customers to join their home services and mobile lines in one bundle. */
@Component({
  selector: 'app-pay-amount-join',
  imports: [RowComponent],
  template: `
    <app-row
      icon="assets/quorvandix/home/select-list/zelkoran-total.svg"
      [label]="title"
      (picked)="open()"
    />
  `,
})
export class PayAmountJoinComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly hostedPage = inject(HostedPageService);
  protected readonly title = TITLE;

  protected async open(): Promise<void> {
    await this.analytics.report({ gtm: ['Home', 'click', 'Únete a JX'] });
    await this.hostedPage.open('/intranet/summary/unete-zelkoran-total', {
      title: TITLE,
      url: links.bundleOfferForm + query(CAMPAIGN),
    });
  }
}
