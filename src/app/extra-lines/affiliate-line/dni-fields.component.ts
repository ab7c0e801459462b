import { Component, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { delay, Subject } from 'rxjs';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { DniControls, isDigitRight } from './invitation-forms';

let count = 0;

/** Fields for a guest's DNI and its check digit, checked while they are typed. */
@Component({
  selector: 'app-dni-fields',
  imports: [InputPatternDirective, ReactiveFormsModule],
  template: `
    <div class="mz-field" [attr.data-tone]="noDNIErro() ? 'late' : null">
      <label [attr.for]="id + 'number'">Nº de DNI</label>
      <input
        [id]="id + 'number'"
        inputmode="numeric"
        [longest]="8"
        autocomplete="off"
        appInputPattern="onlyNumbers"
        [formControl]="controls().docNum"
        [attr.aria-invalid]="noDNIErro()"
        (input)="typed.next()"
        (focus)="judgeNumber()"
        (blur)="left()"
      />
    </div>
    <div class="mz-field" [attr.data-tone]="noDigito() ? 'late' : null">
      <label [attr.for]="id + 'digit'">Dígito verificador</label>
      <div class="digit">
        <input
          [id]="id + 'digit'"
          inputmode="numeric"
          [longest]="1"
          autocomplete="off"
          appInputPattern="onlyNumbers"
          [formControl]="controls().digito"
          [attr.aria-invalid]="noDigito()"
          [attr.aria-describedby]="id + 'wrong'"
          (input)="typed.next()"
          (focus)="judgeDigit()"
          (blur)="controls().docNum.valid && judgeDigit()"
        />
        <button
          type="button"
          class="mz-icon-button"
          aria-label="¿Dónde está el dígito?"
          (click)="asked.emit()"
        >
          <img class="mz-icon" src="assets/icon/icon_question.svg" alt="" />
        </button>
      </div>
      <p [id]="id + 'wrong'" role="alert">
        @if (noDigito()) {
          Dígito incorrecto
        }
      </p>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--mz-3);
    }

    .digit {
      display: flex;
      align-items: center;
    }

    button {
      margin-inline-end: -12px;
    }
  `,
})
export class DniFieldsComponent {
  readonly controls = input.required<DniControls>();
  /** Emits when the customer asks where to find the digit. */
  readonly asked = output();
  /** Emits when a check has found the digit wrong. */
  readonly mismatched = output();

  protected readonly id = `dni-${++count}-`;
  protected readonly noDNIErro = signal(false);
  protected readonly noDigito = signal(false);
  protected readonly typed = new Subject<void>();

  constructor() {
    // waits a moment before the check: the customer may still be typing
    this.typed.pipe(delay(350), takeUntilDestroyed()).subscribe(() => {
      this.judgeNumber();
      this.judgeDigit();
    });
  }

  protected judgeNumber(): void {
    this.noDNIErro.set(this.controls().docNum.value.length < 8);
  }

  protected left(): void {
    if (!this.controls().docNum.value) return;
    this.judgeNumber();
    if (!this.noDNIErro()) this.judgeDigit();
  }

  protected judgeDigit(): void {
    const controls = this.controls();
    this.noDigito.set(!!controls.digito.value && !isDigitRight(controls));
    if (this.noDigito()) this.mismatched.emit();
  }
}
