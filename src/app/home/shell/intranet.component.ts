import { Component, inject } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { ShellService } from './shell.service';

/**
 * Shows the footer of the signed-in pages. It is not a page itself: the app root places it beside the outlet.
 */
@Component({
  selector: 'app-intranet',
  imports: [IonLabel, IonTabBar, IonTabButton],
  template: `
    <ion-tab-bar>
      @for (tab of shell.tabs(); track tab.id) {
        <ion-tab-button
          [tab]="tab.target"
          [href]="tab.target"
          [selected]="shell.activeTab() === tab.id"
          (ionTabButtonClick)="shell.tap(tab.id)"
        >
          <img [src]="shell.activeTab() === tab.id ? tab.active : tab.inactive" alt="" />
          <ion-label>{{ tab.name }}</ion-label>
        </ion-tab-button>
      }
    </ion-tab-bar>
  `,
  host: { '[class.away]': '!shell.showFooter()' },
})
export class IntranetComponent {
  protected readonly shell = inject(ShellService);
}
