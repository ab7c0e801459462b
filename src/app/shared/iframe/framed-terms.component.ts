import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { HeaderComponent } from '../header/header.component';
import { SafePipe } from '../pipes/safe.pipe';

/**
 * A page of terms in a frame, below the app's header and above up to two answers. What the page places
 * inside stands between the terms and the answers.
 */
@Component({
  selector: 'app-framed-terms',
  imports: [HeaderComponent, IonButton, IonFooter, SafePipe],
  template: `
    <app-header
      [type]="headerType()"
      [title]="title()"
      [showBack]="true"
      [showBtn]="true"
      [backButton]="backButton()"
      (click)="tapped($event)"
    />
    <main>
      <iframe
        [title]="title()"
        sandbox="allow-same-origin allow-scripts allow-forms"
        [src]="address() | safe"
      ></iframe>
    </main>
    <div><ng-content /></div>
    @if (acceptLabel()) {
      <ion-footer>
        <div class="mz-actions" [attr.data-two]="rejectLabel() ? '' : null">
          @if (rejectLabel()) {
            <ion-button fill="outline" (click)="answer(false)">{{ rejectLabel() }}</ion-button>
          }
          <ion-button (click)="answer(true)">{{ acceptLabel() }}</ion-button>
        </div>
      </ion-footer>
    }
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

    /* further words scroll before the answers leave the window */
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
  /** Of the operator: from the environment or a content file, never from an address. */
  readonly address = input.required<string>();
  readonly title = input('Términos y condiciones');
  /** 4 has no way back but the answers. */
  readonly headerType = input(4);
  readonly backButton = input('');
  /** Without one there is nothing to answer. */
  readonly acceptLabel = input('');
  readonly rejectLabel = input('');
  readonly answered = output<boolean>();
  /** The arrow, in a layout that leaves its tap to the page. */
  readonly back = output();

  private isAnswered = false;

  /** Once: a second quick tap would lead a page too far back. */
  protected answer(isAccepted: boolean): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    this.answered.emit(isAccepted);
  }

  protected tapped({ target }: Event): void {
    if ((target as Element).closest('ion-button')) this.back.emit();
  }
}
