import { Component, inject, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { requestSettings } from '../../../environments/requests';
import { ReconnectionService } from '../../core/suspension/reconnection.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { RequestAnalyticsService } from '../request-analytics.service';

const FORM = '/extranet/reconnection-form';

/** Shows the terms of a reactivation. Accepting them ticks the box in the form below. */
@Component({
  selector: 'app-contract-reconnection',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      title="Reactivar mi servicio"
      control="back"
      [below]="form"
      [address]="terms"
      acceptLabel="ACEPTO"
      (answered)="onAcceptContract()"
    />
  `,
  host: { class: 'ion-page' },
})
export class ReactivationTermsPage implements OnInit {
  private readonly nav = inject(NavController);
  private readonly reconnection = inject(ReconnectionService);
  private readonly analytics = inject(RequestAnalyticsService);

  protected readonly form = FORM;
  protected readonly terms = requestSettings.reactivationTerms;

  ngOnInit(): void {
    this.analytics.push('pageview', 'view', 't&c reactivar mi servicio');
  }

  protected onAcceptContract(): void {
    this.analytics.push('reactivar mi servicio', 'click', 'acepto');
    this.reconnection.updateFormData({ termsAccepted: true });
    void this.nav
      .pop()
      .then((isBack) => isBack || this.nav.navigateForward(FORM, { replaceUrl: true }));
  }
}
