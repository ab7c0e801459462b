import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { overduePayment } from '../../core/debts/overdue-payment';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { amazonEvents } from './amazon-events';
import { AMAZON_NOTICES, CAMPAIGN, NoticeButton } from './amazon-notices';

/** Shows one of the notices of the partner's campaign. */
@Component({
  selector: 'app-amazon-notice',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result [picture]="row().picture" [heading]="row().heading" [lines]="row().lines ?? []">
      <app-header
        title="Amazon Prime Video"
        [backTo]="row().backButton ?? '/intranet/summary'"
        [quiet]="row().isQuiet"
      />
      @for (button of row().buttons; track button.label) {
        <ng-container ngProjectAs="ion-button">
          <ion-button [fill]="$first ? 'solid' : 'outline'" (click)="follow(button)">
            {{ button.label }}
          </ion-button>
        </ng-container>
      }
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class AmazonNoticePage implements OnInit {
  /** Key of the notice in `AMAZON_NOTICES`, from the route's data. */
  readonly notice = input.required<string>();

  private readonly nav = inject(NavController);
  private readonly payOverdue = overduePayment(() =>
    this.nav.navigateForward(CAMPAIGN, { replaceUrl: true }),
  );
  private readonly events = [amazonEvents(), amazonEvents({ isPlain: true })];
  protected readonly row = computed(() => AMAZON_NOTICES[this.notice()]);

  ngOnInit(): void {
    const { viewLabel } = this.row();
    if (viewLabel) void this.tell('view', viewLabel);
  }

  protected async follow({ to, tapLabel, origin }: NoticeButton): Promise<void> {
    if (tapLabel) await this.tell('click', tapLabel, origin);
    if (to === 'bills') await this.payOverdue();
    else await this.nav.navigateForward(to, { replaceUrl: true });
  }

  private tell(action: 'view' | 'click', label: string, origin?: string): Promise<void> {
    const tell = this.events[this.row().isPlain ? 1 : 0];
    return tell(action, label, origin ? { dimension4: origin } : {});
  }
}
