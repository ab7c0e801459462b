import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { HeaderComponent } from '../header/header.component';

/** How a request can end: it was sent, another one is under way, or it failed. */
const ENDS = {
  confirmation: {
    image: 'assets/icon/svg/suspension/success_process.svg',
    title: 'Tu solicitud se envió con éxito',
    lines: [],
  },
  stopper: { image: 'assets/icon/ico stopper suspension.svg', title: '', lines: [] },
  error: {
    image: 'assets/img/error_perro.png',
    title: '¡Oh no, algo sucedió!',
    lines: ['Inténtalo nuevamente en 5 minutos', 'Tipo: PAG001'],
  },
} as const;

/** The last page of a request. The page that places it decides where its two ways out lead. */
@Component({
  selector: 'app-end-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header
      [type]="showHeaderBackButton() ? 5 : 4"
      [title]="headerTitle()"
      (click)="onHeaderTap($event)"
    />
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img [src]="content().image" alt="" />
          <h1 class="mz-display">{{ title() || content().title }}</h1>
          @for (line of content().lines; track line) {
            <p class="mz-lead">{{ line }}</p>
          }
          @for (line of subtitles(); track line) {
            <p class="mz-lead">{{ line }}</p>
          }
          @if (attentionCode()) {
            <p class="mz-lead">
              Tu código de atención es<br />
              <b>{{ attentionCode() }}</b>
            </p>
          }
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="bottomButtonClicked.emit()">{{ bottomButtonLabel() }}</ion-button>
      </div>
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class EndPageComponent {
  readonly end = input.required<keyof typeof ENDS>();
  readonly headerTitle = input('');
  readonly showHeaderBackButton = input(false);
  readonly bottomButtonLabel = input('');
  /** In place of the end's own. */
  readonly title = input('');
  readonly subtitles = input<readonly string[]>([]);
  readonly attentionCode = input('');
  readonly backButtonClicked = output();
  readonly bottomButtonClicked = output();

  protected readonly content = computed(() => ENDS[this.end()]);

  protected onHeaderTap({ target }: Event): void {
    if ((target as Element).closest('ion-button')) this.backButtonClicked.emit();
  }
}
