import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { RouterService } from '../../core/navigation/router.service';
import { TIPS_TOPICS, tipsPage } from './tips';

/** Lists the topics on which there are tips. */
@Component({
  selector: 'app-support-menu-tips',
  imports: [IonContent],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-card mz-list">
          @for (topic of topics; track topic.id) {
            <button class="mz-row" (click)="openTopic(topic)">
              <img class="mz-icon" data-size="tile" [src]="topic.img" alt="" />
              <b>{{ topic.titulo }}</b>
              <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
            </button>
          }
        </div>
      </main>
    </ion-content>
  `,
})
export class TipsMenuComponent {
  private readonly navigation = inject(RouterService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly topics = TIPS_TOPICS;

  constructor() {
    // reported once, not each time the customer comes back from a topic
    void this.analytics.report({ firebase: 'home_tips_educativos' });
  }

  protected openTopic({ id, events: [label, event] }: (typeof TIPS_TOPICS)[number]): void {
    void this.analytics.report({ firebase: event, gtm: ['Tips Educativos', 'click', label] });
    void this.navigation.navigate([tipsPage(id)]);
  }
}
