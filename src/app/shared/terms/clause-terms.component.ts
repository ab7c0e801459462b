import { Component, inject, input, output, signal, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Subscription } from 'rxjs';
import { ContentIndexKeys } from '../../core/constants/content-index';
import { ContentService } from '../../core/content.service';
import { whileInView } from '../../core/in-view';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../header/header.component';

interface Section {
  title?: string | null;
  description?: string | null;
}

/**
 * Terms from a content file, with numbered clauses, above the button that accepts them. The arrow leads one page back
 * without an answer.
 */
@Component({
  selector: 'app-clause-terms',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Términos y condiciones" [below]="backButton()" reported />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (sections().length) {
          <article class="mz-card clauses">
            @for (section of sections(); track $index) {
              @if (section.title) {
                <div [innerHTML]="section.title"></div>
              }
              <div [innerHTML]="section.description"></div>
            }
          </article>
        } @else if (hasFailed()) {
          <div class="mz-notice" data-tone="late" role="alert">
            <span>
              <b>¡Oh no, algo sucedió!</b><br />
              <button class="mz-link" (click)="load()">Inténtalo nuevamente</button>
            </span>
          </div>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="needsText() && !sections().length" (click)="accepted.emit()">
          Aceptar
        </ion-button>
      </div>
    </ion-footer>
  `,
  // styles of a single component do not reach markup from outside
  encapsulation: ViewEncapsulation.None,
  styles: `
    .clauses {
      counter-reset: clause;
      font: var(--mz-small);
      color: var(--mz-text-soft);
      overflow-wrap: anywhere;
    }

    .clauses :is(h1, h2, h3) {
      margin-block: var(--mz-4) var(--mz-2);
      font: var(--mz-strong);
      color: var(--mz-text);
    }

    .clauses > :first-child :is(h1, h2, h3):first-child {
      margin-top: 0;
    }

    .clauses h2.title {
      counter-increment: clause;
    }

    .clauses :is(p, li) {
      margin-block: var(--mz-2);
    }

    .clauses .bullet {
      counter-reset: item letter;
      padding: 0;
      list-style: none;
    }

    .clauses .bullet > li:not(.s2sub) {
      counter-increment: item;
      counter-reset: letter;
    }

    .clauses .bullet > li:not(.s2sub)::before {
      content: counter(clause) '.' counter(item) ' ';
    }

    .clauses .s2sub {
      counter-increment: letter;
      margin-inline-start: var(--mz-4);
    }

    .clauses .s2sub::before {
      content: counter(letter, lower-alpha) ') ';
    }

    .clauses li.heading {
      list-style: upper-roman inside;
    }

    .clauses ol[type='I'] {
      margin-inline-start: 17px;
    }

    .clauses :is(table, th, td) {
      border: 1px solid;
      border-collapse: collapse;
      padding: var(--mz-1);
    }
  `,
})
export class ClauseTermsComponent {
  readonly file = input.required<keyof typeof ContentIndexKeys>();
  /** Where the arrow leads when no page lies below. */
  readonly backButton = input('');
  /** Disables the button until the text has loaded. */
  readonly needsText = input(false);
  /** Expects exactly one text in the file: with more or fewer, it counts as not loaded. */
  readonly isOneText = input(false);
  readonly accepted = output();

  private readonly content = inject(ContentService);
  private readonly cover = coverBelowHeader();

  protected readonly sections = signal<readonly Section[]>([]);
  protected readonly hasFailed = signal(false);
  private loading = Subscription.EMPTY;

  constructor() {
    whileInView(() => {
      if (!this.sections().length) this.load();
      return { unsubscribe: () => this.loading.unsubscribe() };
    });
  }

  protected load(): void {
    this.hasFailed.set(false);
    this.loading = this.cover(this.content.getStorage<unknown>(0, this.file())).subscribe({
      next: (file) => {
        const sections = (Array.isArray(file) ? file : []).filter(hasText);
        this.sections.set(this.isOneText() && sections.length !== 1 ? [] : sections);
        this.hasFailed.set(!this.sections().length);
      },
      error: () => this.hasFailed.set(true),
    });
  }
}

const hasText = (section: Section | null): section is Section => !!section?.description;
