import {
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Subscription } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaqQuestionEntry, FaqSectionEntry, QuestionsService } from './questions.service';

const PARTNER = ['disney.json', 'starplus.json'];
const STREAMING = ['zunfomax.json', 'zunfoplus.json', 'zunfoplus2.json'];

/** Names and logos of the partners, by the code of the benefit that a line has. */
const BENEFITS: Readonly<Record<string, { title: string; logo: string }>> = {
  MOTT0000001: { title: 'Star+', logo: 'assets/quorvandix/disney/starplus.png' },
  MOTT0000002: { title: 'ZEVOD+', logo: 'assets/quorvandix/disney/combo.svg' },
};

/**
 * Lists the questions of one file, and shows the answer to the one that is tapped. The page around it knows
 * where back leads.
 */
@Component({
  selector: 'app-question-answer',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header
      [title]="heading()"
      [backTo]="null"
      [reported]="!answer() && !isStreaming()"
      (back)="goBack()"
    />
    <ion-content>
      <main class="mz-page">
        @if (answer(); as answer) {
          <article class="mz-card">
            <h1 class="mz-display" [innerHTML]="answer.question"></h1>
            <div class="mz-lead" [innerHTML]="answer.description"></div>
          </article>
        } @else {
          @if (introduction()) {
            <div class="mz-lead" [innerHTML]="introduction()"></div>
          }
          @if (picture()) {
            <img class="mz-icon" data-size="tile" [src]="picture()" alt="" />
          }
          @if (questions()?.length) {
            <div class="mz-card mz-list">
              @for (question of questions(); track $index) {
                <button class="mz-row" (click)="open(question, $index + 1)">
                  <span>{{ question.question }}</span>
                  <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
                </button>
              }
            </div>
          } @else if (questions()) {
            <div class="mz-card mz-empty">
              <img src="assets/img/empty_question.svg" alt="" />
              <p class="mz-lead">Por ahora no hay preguntas sobre este tema.</p>
            </div>
          }
        }
      </main>
    </ion-content>
  `,
  styles: `
    .mz-row > span {
      flex: 1;
    }

    article {
      display: grid;
      gap: var(--mz-4);
    }
  `,
  // one listener for all links, because they are part of the operator's texts
  host: { '(click)': 'follow($event)' },
})
export class QuestionAnswerComponent {
  readonly filename = input('');
  /** Title, picture and text that replace those of the operator's index. */
  readonly title = input<string>();
  readonly imageUrl = input<string>();
  readonly description = input<string>();
  /** Question that opens at once, if the file has it. */
  readonly question = input<string>();
  /** Emits when the customer goes back from the list of questions. */
  readonly left = output();

  private readonly service = inject(QuestionsService);
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);

  /** Name of the file, without any folder: a link must not lead to another one. */
  private readonly file = computed(() => this.filename().split(/[\\/]/).at(-1) ?? '');
  protected readonly isStreaming = computed(() => STREAMING.includes(this.file()));
  private readonly section = signal<FaqSectionEntry | undefined>(undefined);
  /** Questions of the file; null until they have come. */
  protected readonly questions = signal<readonly FaqQuestionEntry[] | null>(null);
  protected readonly answer = signal<FaqQuestionEntry | null>(null);

  protected readonly heading = computed(() => {
    if (this.isStreaming()) return 'Zelkoran TV app';
    return this.benefit()?.title ?? (this.title() || (this.section()?.title ?? ''));
  });
  protected readonly picture = computed(() =>
    this.isStreaming()
      ? 'assets/quorvandix/streaming/logo.svg'
      : (this.benefit()?.logo ?? (this.imageUrl() || this.section()?.imageUrl)),
  );
  protected readonly introduction = computed(() =>
    this.isStreaming()
      ? 'Selecciona una consulta'
      : this.description() || this.section()?.description,
  );

  constructor() {
    onBackKey(() => this.goBack(), { inSheet: true });
    // an effect, because the file may change while the page lives
    effect((onCleanup) => {
      const file = this.file();
      this.answer.set(null);
      this.questions.set(null);
      const work = new Subscription();
      work.add(
        this.service
          .getSections()
          .subscribe((all) => this.section.set(all.find(({ fileName }) => fileName === file))),
      );
      work.add(this.service.getQuestions(file).subscribe((list) => this.questions.set(list)));
      onCleanup(() => work.unsubscribe());
    });
    effect(() => {
      const wanted = this.question();
      const found = this.questions()?.find(({ question }) => question.trim() === wanted);
      if (wanted && found) untracked(() => this.open(found, 1));
    });
    effect(() => {
      if (!this.isStreaming()) return;
      void this.analytics.report({
        gtm: ['pageview', 'view', 'faqs zelkoran app', this.dimensions()],
        firebaseBasic: 'view_faqs_zelapp',
      });
    });
  }

  protected open(entry: FaqQuestionEntry, position: number): void {
    const { question } = entry;
    this.answer.set(entry);
    void this.analytics.report({ firebaseBasic: question.replace(/\s/g, '_') });
    void this.analytics.report({
      gtm: ['preguntas frecuentes', 'click', question, this.dimensions()],
      firebaseBasic: `faq_${this.file().replace('.json', '')}_${position}_click`,
    });
  }

  protected goBack(): void {
    if (this.answer()) this.answer.set(null);
    else this.left.emit();
  }

  /** Opens a link in an answer like every link from outside the app. */
  protected follow(event: Event): void {
    const link = (event.target as Element).closest('a');
    if (!link) return;
    event.preventDefault();
    this.links.open(link.getAttribute('value') ?? link.getAttribute('href'));
  }

  private benefit() {
    const product = this.productService.selectedProduct.current;
    if (!PARTNER.includes(this.file()) || !product?.hasBO) return undefined;
    return BENEFITS[product.ott?.[0]?.ottId ?? ''];
  }

  private dimensions() {
    return { dimension5: this.analytics.productType().trim() };
  }
}
