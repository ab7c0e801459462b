import { computed, Directive, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

let count = 0;

/** What the fields have in common that stand for a control of the page's form. */
@Directive()
export abstract class TextField implements ControlValueAccessor {
  /** Name of the input. Pages stay alive in the stack, so without one every field gets its own. */
  readonly name = input('');
  readonly readOnly = input(false);
  /** What a field is told that the customer has emptied; without it, nothing. */
  readonly emptyMessage = input('');

  protected readonly control = inject(NgControl, { self: true });
  private readonly element = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly ownId = `field-${++count}`;
  protected readonly id = computed(() => this.name() || this.ownId);
  protected readonly text = signal('');
  protected readonly isDisabled = signal(false);
  private report: (text: string) => void = () => undefined;
  protected touch: () => void = () => undefined;

  constructor() {
    this.control.valueAccessor = this;
  }

  focus(): void {
    this.element().nativeElement.focus();
  }

  writeValue(text: string | null): void {
    this.text.set(text ?? '');
  }

  registerOnChange(report: (text: string) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  protected isEmptied(): boolean {
    const { dirty } = this.control;
    return !!this.emptyMessage() && !!dirty && !this.text() && this.control.hasError('required');
  }

  protected typed(text: string): void {
    this.text.set(text);
    this.report(text);
  }
}
