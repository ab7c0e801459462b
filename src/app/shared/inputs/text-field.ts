import { computed, Directive, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

let count = 0;

/** Base of the fields that are bound to a control of the page's form. */
@Directive()
export abstract class TextField implements ControlValueAccessor {
  /** Name and id of the input. Without one the field gets an id of its own, since hidden pages keep their fields. */
  readonly name = input('');
  readonly readOnly = input(false);
  /** Message for a required field that the customer has emptied. Without it the field says nothing then. */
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
