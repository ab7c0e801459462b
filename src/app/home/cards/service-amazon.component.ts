import { Component, inject } from '@angular/core';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { AmazonResumeService } from '../../partners/amazon/amazon-resume.service';
import { HomeServiceCard } from './home-service-card';
import { ServiceRowComponent } from './service-row.component';

/** Leads to the partner's video service, which comes with some plans. */
@Component({
  selector: 'app-service-amazon',
  imports: [ServiceRowComponent],
  template: `
    @if (!isDeeplink) {
      <app-service-row
        selector="app-service-amazon"
        widget="ServiceAmazonComponent"
        label="Amazon Prime Video"
        icon="assets/icon/svg/amazonV.svg"
        (picked)="open()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceAmazonComponent extends HomeServiceCard {
  private readonly resume = inject(AmazonResumeService);
  private readonly session = inject(AuthLoginNative2BeService);

  override async open(): Promise<void> {
    this.resume.forget();
    await this.reportTap({ gtm: 'amazon' });
    // a sign-in by code proves only who holds the phone, but the offer is for the line's owner
    const page = this.session.isLoginOTP.value ? 'amazon-stopper-mobile' : 'view-amazon';
    await this.router.navigateValidatingSuspension([`/intranet/summary/${page}`], 'amazon', {
      replaceUrl: this.isDeeplink,
    });
  }
}
