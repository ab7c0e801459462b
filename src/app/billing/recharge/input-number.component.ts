import {
  AfterViewInit,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ControlValueAccessor,
  NgControl,
  StatusChangeEvent,
  TouchedChangeEvent,
} from '@angular/forms';
import { filter } from 'rxjs';
import { rewriteField } from '../../shared/inputs/rewrite-field';
import { NumberSpacePipe } from '../../shared/pipes/number-space.pipe';

const RechargeErrorMessages: Readonly<Record<string, string | undefined>> = {
  required: 'Campo obligatorio',
  minlength: 'Ingresar un número de 9 dígitos',
  pattern: 'Número no válido',
  noActive: 'Esta linea no se encuentra activa',
  noZelkoran: 'Ingresa un número Zelkoran',
};

/** The nine digits of a text. Numbers copied from the phone's contacts may begin with the country's code. */
const digitsOf = (text: string) =>
  text
    .replace(/^\s*\+51/, '')
    .replace(/\D/g, '')
    .slice(0, 9);

const spaced = new NumberSpacePipe();
const inGroups = (text: string) => spaced.transform(digitsOf(text)) ?? '';

/** A mobile number in a form, with the last ones as suggestions. */
@Component({
  selector: 'app-input-number',
  imports: [NumberSpacePipe],
  templateUrl: './input-number.component.html',
  styleUrl: './input-number.component.scss',
  host: {
    class: 'mz-field',
    '[attr.data-tone]': "isWrong() ? 'late' : null",
    '(focusout)': 'leave($event)',
  },
})
export class InputNumberComponent implements ControlValueAccessor, AfterViewInit {
  readonly labelText = input.required<string>();
  readonly listNumber = input<readonly string[]>([]);
  readonly phoneSelected = output<string>();
  /** The customer is told that the number is missing. */
  readonly errorValueRequired = output();

  private readonly control = inject(NgControl, { self: true });
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly typed = signal('');
  protected readonly shown = signal('');
  protected readonly message = signal('');
  protected readonly isDisabled = signal(false);
  protected readonly isOpen = signal(false);
  protected readonly isWrong = computed(() => !!this.message());
  protected readonly suggestions = computed(() =>
    this.listNumber().filter((number) => number.includes(this.typed())),
  );
  private report: (number: string) => void = () => undefined;
  private touch: () => void = () => undefined;

  constructor() {
    this.control.valueAccessor = this;
  }

  ngAfterViewInit(): void {
    this.control
      .control!.events.pipe(
        filter((e) => e instanceof StatusChangeEvent || e instanceof TouchedChangeEvent),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.explain());
  }

  writeValue(number: string | null): void {
    this.shown.set(inGroups(number ?? ''));
  }

  registerOnChange(report: (number: string) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  protected type(field: HTMLInputElement): void {
    rewriteField(field, inGroups);
    this.take(field.value);
  }

  /** A pasted number takes the place of the one that was there. */
  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const text = event.clipboardData?.getData('text') ?? '';
    if (/\d\b/.test(text)) this.take(text);
  }

  protected copy(event: ClipboardEvent): void {
    event.preventDefault();
    event.clipboardData?.setData('text/plain', digitsOf(this.shown()));
  }

  protected choose(number: string): void {
    this.shown.set(inGroups(number));
    this.report(number);
    this.isOpen.set(false);
    this.phoneSelected.emit(number);
  }

  protected leave({ relatedTarget }: FocusEvent): void {
    if (this.element.contains(relatedTarget as Node | null)) return;
    this.isOpen.set(false);
    this.touch();
  }

  private take(text: string): void {
    this.shown.set(inGroups(text));
    this.typed.set(digitsOf(text));
    this.isOpen.set(true);
    this.report(this.typed());
  }

  /** Nobody is told off for a number that the page has filled in, or that is being checked. */
  private explain(): void {
    const { invalid, dirty, touched, errors } = this.control;
    const [key = ''] = invalid && (dirty || touched) ? Object.keys(errors ?? {}) : [];
    this.message.set(RechargeErrorMessages[key] ?? '');
    if (key === 'required') this.errorValueRequired.emit();
  }
}
