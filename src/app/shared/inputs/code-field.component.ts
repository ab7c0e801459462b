import { Component, ElementRef, input, model, viewChild } from '@angular/core';
import { InputPatternDirective } from './input-pattern.directive';

export const CODE_LENGTH = 4;

/**
 * Field for a code that was sent. It looks like four boxes, but is one field, so that it takes a pasted code and the
 * one that the phone suggests.
 */
@Component({
  selector: 'app-code-field',
  imports: [InputPatternDirective],
  template: `
    <div class="entry" [attr.data-tone]="isCorrect() ? 'good' : isWrong() ? 'late' : null">
      @for (slot of slots; track slot) {
        <i [attr.data-full]="code().length > slot ? '' : null"></i>
      }
      <input
        #field
        appInputPattern="onlyNumbers"
        inputmode="numeric"
        autocomplete="one-time-code"
        aria-label="Código de 4 dígitos"
        [attr.aria-describedby]="messageId()"
        [longest]="slots.length"
        [value]="code()"
        [readOnly]="isChecking() || isCorrect()"
        [attr.aria-invalid]="isWrong()"
        (input)="type(field.value)"
      />
      @if (isChecking()) {
        <span class="mz-ring state" data-size="small" role="img" aria-label="Verificando"></span>
      } @else if (isCorrect()) {
        <img
          class="mz-icon state"
          src="assets/icon/auth-tobe/icon-check.svg"
          alt="Código correcto"
        />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      justify-content: center;
      width: 100%;
      overflow-x: clip; /* the field is wider than its boxes */
    }

    .entry {
      --box: 56px;
      --gap: var(--mz-3);

      position: relative;
      display: grid;
      grid-template-columns: repeat(4, var(--box));
      gap: var(--gap);
      margin-top: var(--mz-3);

      i {
        height: 64px;
        box-sizing: border-box;
        border: 1.5px solid var(--mz-edge);
        border-radius: var(--mz-r-small);
      }

      i[data-full],
      &:focus-within i {
        border-color: var(--mz-action);
      }

      &:focus-within i {
        box-shadow: 0 0 0 3px var(--mz-action-soft);
      }

      &[data-tone='good'] i {
        background: var(--mz-good-soft);
      }

      &[data-tone='late'] i {
        border-color: var(--mz-late);
      }
    }

    input {
      position: absolute;
      inset: 0;
      width: calc(
        5 * (var(--box) + var(--gap))
      ); /* the caret after the last digit needs room too */
      padding: 0 0 0 calc((var(--box) - 1ch) / 2);
      border: 0;
      outline: 0;
      background: none;
      color: var(--mz-text);
      font: 700 1.75rem/1 var(--mz-font);
      font-variant-numeric: tabular-nums;
      letter-spacing: calc(var(--box) + var(--gap) - 1ch);
    }

    input::selection {
      background: none;
    }

    .state {
      position: absolute;
      left: calc(100% + var(--mz-2));
      top: 20px;
    }
  `,
})
export class CodeFieldComponent {
  /** The digits so far. */
  readonly code = model('');
  readonly isChecking = input(false);
  readonly isCorrect = input(false);
  readonly isWrong = input(false);
  /** Id of the element with the error message. */
  readonly messageId = input.required<string>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly slots = Array.from({ length: CODE_LENGTH }, (_, i) => i);

  type(code: string): void {
    if (this.isChecking() || this.isCorrect()) return;
    this.field().nativeElement.value = code;
    this.code.set(code);
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  /** Selects the digits, so that the next one replaces them. */
  select(): void {
    this.field().nativeElement.select();
  }

  /** Closes the keyboard. */
  blur(): void {
    this.field().nativeElement.blur();
  }
}
