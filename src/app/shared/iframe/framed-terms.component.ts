import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderControlName } from '../header/header-controls';
import { HeaderComponent } from '../header/header.component';
import { SafePipe } from '../pipes/safe.pipe';

/**
 * Terms from a web page, in a frame between the app's header and one or two buttons. Links in the terms may open other
 * pages beside the app. Content that a page places inside shows between the frame and the buttons.
 */
@Component({
  selector: 'app-framed-terms',
  imports: [HeaderComponent, IonButton, IonFooter, SafePipe],
  template: `
    <app-header
      [title]="title()"
      [control]="control()"
      [backTo]="backTo()"
      [below]="below()"
      [reported]="reported()"
      (back)="back.emit()"
    />
    <main>
      <iframe
        [title]="title()"
        sandbox="allow-popups allow-popups-to-escape-sandbox allow-downloads allow-same-origin allow-scripts allow-forms"
        [src]="address() | safe"
      ></iframe>
    </main>
    <div><ng-content /></div>
    <ion-footer>
      <div class="mz-actions" [attr.data-two]="rejectLabel() ? '' : null">
        @if (rejectLabel()) {
          <ion-button fill="outline" (click)="answer(false)">{{ rejectLabel() }}</ion-button>
        }
        <ion-button (click)="answer(true)">{{ acceptLabel() }}</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }

    main {
      flex: 1 0 25vh;
      margin: var(--mz-4) var(--mz-4) 0;
      border-radius: var(--mz-r-card);
      background: var(--mz-surface);
      overflow: hidden;
    }

    /* a long text below the frame scrolls, so that the buttons stay in view */
    div:not(.mz-actions) {
      overflow-y: auto;
    }

    ion-footer {
      flex: none;
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
})
export class FramedTermsComponent {
  /** Address of the operator's page, from the settings or a content file; never from the app's own URL. */
  readonly address = input.required<string>();
  readonly title = input('Términos y condiciones');
  /** Control of the header. Without one, the answers are the only way back. */
  readonly control = input<HeaderControlName>('none');
  readonly backTo = input<string | null>();
  readonly below = input<string>(MainRoutes.home);
  readonly reported = input(false, { transform: booleanAttribute });
  readonly acceptLabel = input.required<string>();
  readonly rejectLabel = input('');
  readonly answered = output<boolean>();
  /** The arrow was tapped. */
  readonly back = output();

  private isAnswered = false;

  /** Answers once: a second quick tap would lead one page too far back. */
  protected answer(isAccepted: boolean): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    this.answered.emit(isAccepted);
  }
}
