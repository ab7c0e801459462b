import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { onePageBack } from '../../core/navigation/one-page-back';
import { SendingService } from '../../core/sending.service';
import { ClauseTermsComponent } from '../../shared/terms/clause-terms.component';
import { AmazonPromo } from './amazon-campaign';
import { AmazonCampaignService } from './amazon-campaign.service';

const HOME = '/intranet/summary/view-amazon';

/** Shows the terms of the partner's video; accepting them subscribes the line. */
@Component({
  selector: 'app-amazon-terms',
  imports: [ClauseTermsComponent],
  template: `
    <app-clause-terms
      file="AMAZON_TYC"
      [needsText]="true"
      [backButton]="backButton"
      (accepted)="accept()"
    />
  `,
  host: { class: 'ion-page' },
})
export class AmazonTermsPage {
  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly campaign = inject(AmazonCampaignService);
  private readonly sending = inject(SendingService);
  protected readonly backButton = HOME;

  protected accept(): void {
    this.sending
      .run(() => this.campaign.subscribe(), {}, { isOrder: false }) // the next page confirms the subscription
      .subscribe({
        next: (present) => void this.follow(present),
        error: (error: unknown) => this.campaign.fail(error),
      });
  }

  private async follow(present: AmazonPromo | null): Promise<void> {
    if (present) this.campaign.replaceBy('view-amazon-process', { imageUrl: present.imageUrl });
    else if (!(await this.onePageBack()))
      await this.nav.navigateForward(HOME, { replaceUrl: true });
  }
}
