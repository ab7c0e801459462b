import {
  afterNextRender,
  Component,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { BehaviorSubject, finalize, map, switchMap, takeUntil, takeWhile, timer } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { EmailCodeLimiter } from '../../core/email-code-limiter';
import { focusField } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { CODE_LENGTH, CodeFieldComponent } from '../../shared/inputs/code-field.component';
import { blockNotice } from './block-notice';
import { CodeFlow } from './code-flow';
import { CodeCheck, CodeSending, EmailCodeService } from './email-code.service';

/** Events of the step, which each flow reports in its own words. */
export type EmailCodeEvent = 'opened' | 'resend' | 'wrong' | 'right' | 'continued';

/** With this many attempts or fewer, the customer reads how many are left. */
const FEW = 2;

/**
 * Asks for the code that proves an e-mail address. The page sends the first code before, with `EmailCodeService.ask()`,
 * and goes on after `proven`.
 */
@Component({
  selector: 'app-email-code',
  imports: [CodeFieldComponent, IonButton, IonContent, IonFooter],
  template: `
    <ion-content>
      <main class="mz-page">
        <img class="logo" [src]="picture()" alt="" />
        <h1 class="mz-display">Ingresa el código que<br />enviamos a tu correo</h1>
        <p class="mz-lead">
          <b>{{ email() }}</b>
        </p>
        <p class="mz-lead">Si no lo encuentras revisa el correo no deseado</p>
        <app-code-field
          messageId="email-code-message"
          [code]="code()"
          [isChecking]="isChecking()"
          [isCorrect]="isCorrect()"
          [isWrong]="isWrong()"
          (codeChange)="typed($event)"
          (click)="clearWrongCode()"
        />
        <p
          id="email-code-message"
          class="message"
          aria-live="polite"
          [attr.data-tone]="isCorrect() ? 'good' : 'late'"
        >
          {{ message() }}
        </p>
        @if (!isCorrect()) {
          <button
            class="again"
            [attr.aria-disabled]="countdown() > 0 || isSending()"
            (click)="reSendMail()"
          >
            <span class="mz-link">
              Reenviar código
              @if (countdown(); as seconds) {
                en {{ clock(seconds) }}
              }
            </span>
            @if (chances() && chances() <= few) {
              <span class="mz-badge" data-tone="soon">
                Tienes 0{{ chances() }} intento{{ chances() === 1 ? '' : 's' }}
              </span>
            }
          </button>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isCorrect()" (click)="goOn()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    .mz-page {
      align-items: center;
    }

    .mz-lead {
      overflow-wrap: anywhere;
    }

    .logo {
      width: 64px;
      height: 64px;
    }

    .message {
      min-height: 1.25rem; /* the page stays still when the message appears */
      font: 600 0.875rem/1.25rem var(--mz-font);
      color: var(--mz-late);
    }

    .message[data-tone='good'] {
      color: var(--mz-good);
    }

    .again {
      display: grid;
      place-items: center;
      gap: var(--mz-2);
      min-height: var(--mz-target);
      font-variant-numeric: tabular-nums;
    }

    .again[aria-disabled='true'] .mz-link {
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'mz-plain' },
})
export class EmailCodeComponent {
  readonly flow = input.required<CodeFlow>();
  /** Address to which the code went. */
  readonly email = input.required<string>();
  /** Picture of the offer. */
  readonly picture = input.required<string>();
  readonly happened = output<EmailCodeEvent>();
  /** Emits when the customer continues after a right code: the address is theirs. */
  readonly proven = output();

  private readonly codes = inject(EmailCodeService);
  private readonly limiter = inject(EmailCodeLimiter);
  private readonly tellBlocked = blockNotice();
  private readonly left = pageLeft();
  private readonly field = viewChild.required(CodeFieldComponent);
  private readonly sent = new BehaviorSubject<unknown>(null);

  protected readonly few = FEW;
  protected readonly code = signal('');
  protected readonly message = signal('');
  protected readonly isWrong = signal(false);
  protected readonly isCorrect = signal(false);
  protected readonly isChecking = signal(false);
  protected readonly isSending = signal(false);
  protected readonly countdown = signal(0);
  protected readonly chances = signal(Infinity);

  constructor() {
    afterNextRender(() => {
      this.chances.set(this.limiter.chancesLeft(this.flow().blockToken));
      this.happened.emit('opened');
      focusField(this.field);
    });
    whileInView(() =>
      this.sent
        .pipe(
          // seconds are read from the clock: timers rest while the customer looks for the e-mail in another app
          switchMap(() =>
            timer(0, 1000).pipe(
              map(() => this.limiter.secondsToWait(this.flow(), this.email())),
              takeWhile((left) => left > 0, true),
            ),
          ),
        )
        .subscribe((seconds) => this.countdown.set(seconds)),
    );
  }

  protected clock(seconds: number): string {
    return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  }

  protected typed(code: string): void {
    this.code.set(code);
    this.isWrong.set(false);
    this.message.set('');
    if (code.length === CODE_LENGTH) this.validateCode(code);
  }

  /** Empties the field when the customer taps on a wrong code. */
  protected clearWrongCode(): void {
    if (this.isWrong()) this.field().type('');
  }

  protected reSendMail(): void {
    this.happened.emit('resend');
    if (this.countdown() || this.isSending()) return;
    this.isSending.set(true);
    this.codes
      .ask(this.flow(), this.email())
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: (sending) => this.follow(sending),
        error: (error: unknown) => this.fail(error, 'No pudimos enviar el código.'),
      });
  }

  protected goOn(): void {
    if (!this.isCorrect()) return;
    this.happened.emit('continued');
    this.proven.emit();
  }

  private validateCode(code: string): void {
    this.isChecking.set(true);
    this.codes
      .check(this.flow(), code)
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isChecking.set(false)),
      )
      .subscribe({
        next: (outcome) => this.judge(outcome),
        error: (error: unknown) => {
          this.field().select();
          this.fail(error, 'No pudimos verificar el código.');
        },
      });
  }

  private judge(outcome: CodeCheck): void {
    const isCorrect = outcome === 'right';
    this.isCorrect.set(isCorrect);
    this.isWrong.set(!isCorrect);
    this.message.set(isCorrect ? 'Código correcto' : 'El código es incorrecto');
    this.happened.emit(isCorrect ? 'right' : 'wrong');
    if (isCorrect) return this.field().blur();
    this.chances.set(this.limiter.chancesLeft(this.flow().blockToken));
    if (outcome === 'blocked') this.tellBlocked(this.flow());
    else this.field().select();
  }

  private follow(sending: CodeSending): void {
    if (sending === 'blocked') return this.tellBlocked(this.flow());
    if (this.isCorrect()) return; // the previous code has arrived meanwhile, and was right
    this.field().type('');
    this.message.set('');
    this.sent.next(null);
  }

  /** Says what has failed. No attempt was counted: the customer may try again at once. */
  private fail(error: unknown, failure: string): void {
    if (!isHandled(error)) this.message.set(`${failure} Inténtalo otra vez.`);
  }
}
