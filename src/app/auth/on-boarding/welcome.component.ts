import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LoginOption } from '../on-boarding-content.service';

/** Frame of the on-boarding pages: the picture, the buttons that the page places inside, and the shortcuts. */
@Component({
  selector: 'app-welcome',
  imports: [IonContent],
  template: `
    <ion-content>
      <main>
        <h1>
          <img
            src="assets/img/onboarding/zelkoran_logo.svg"
            width="204"
            height="40"
            alt="Mi Zelkoran"
          />
        </h1>
        <div class="scene"><img [src]="picture()" alt="" /></div>
        <div class="panel">
          <ng-content />
          <ul>
            @for (option of options(); track option.title) {
              <li>
                <button (click)="picked.emit(option)">
                  <img class="mz-icon" data-size="tile" [src]="option.img" alt="" />
                  {{ option.title }}
                </button>
              </li>
            }
          </ul>
        </div>
      </main>
    </ion-content>
  `,
  styleUrl: './welcome.component.scss',
})
export class WelcomeComponent {
  readonly picture = input.required<string>();
  readonly options = input.required<readonly LoginOption[]>();
  readonly picked = output<LoginOption>();
}
