import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, PristineChangeEvent, ValueChangeEvent } from '@angular/forms';
import { inThrees } from '../../core/products/product-labels';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';

const RechargeErrorMessages: Readonly<Record<string, string | undefined>> = {
  required: 'Campo obligatorio',
  minlength: 'Ingresar un número de 9 dígitos',
  pattern: 'Número no válido',
  noActive: 'Esta linea no se encuentra activa',
  noZelkoran: 'Ingresa un número Zelkoran',
};

/** Field for a mobile number, with the last ones as suggestions. */
@Component({
  selector: 'app-input-number',
  imports: [CellphonePipe, InputPatternDirective],
  templateUrl: './input-number.component.html',
  styleUrl: './input-number.component.scss',
  host: {
    class: 'mz-field',
    '[attr.data-tone]': "isWrong() ? 'late' : null",
    '(focusout)': 'leave($event)',
  },
})
export class InputNumberComponent implements OnInit {
  /** Control that holds nine digits without spaces. */
  readonly control = input.required<FormControl<string>>();
  readonly labelText = input.required<string>();
  readonly listNumber = input<readonly string[]>([]);
  readonly phoneSelected = output<string>();
  /** Emits when the customer is told that the number is missing. */
  readonly errorValueRequired = output();

  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly typed = signal('');
  protected readonly shown = signal('');
  protected readonly message = signal('');
  protected readonly isOpen = signal(false);
  protected readonly isWrong = computed(() => !!this.message());
  protected readonly suggestions = computed(() =>
    this.listNumber().filter((number) => number.includes(this.typed())),
  );

  ngOnInit(): void {
    this.control()
      .events.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((event) => {
        if (event instanceof ValueChangeEvent)
          this.shown.set(inThrees(event.source.value as string));
        else if (!(event instanceof PristineChangeEvent)) this.explain();
      });
  }

  protected take(text: string): void {
    this.typed.set(text.replaceAll(' ', ''));
    this.isOpen.set(true);
    this.change(this.typed());
  }

  /** Replaces the number in the field by the pasted one. */
  protected paste(event: ClipboardEvent, field: HTMLInputElement): void {
    event.preventDefault();
    const text = event.clipboardData?.getData('text') ?? '';
    if (!/\d\b/.test(text)) return;
    field.value = text;
    field.dispatchEvent(new Event('input'));
  }

  protected copy(event: ClipboardEvent): void {
    event.preventDefault();
    event.clipboardData?.setData('text/plain', this.control().value);
  }

  protected choose(number: string): void {
    this.change(number);
    this.isOpen.set(false);
    this.phoneSelected.emit(number);
  }

  protected leave({ relatedTarget }: FocusEvent): void {
    if (this.element.contains(relatedTarget as Node | null)) return;
    this.isOpen.set(false);
    this.control().markAsTouched();
  }

  private change(number: string): void {
    this.control().markAsDirty();
    this.control().setValue(number);
  }

  /** Says what is wrong with the number, unless the page has filled it in, or it is being checked. */
  private explain(): void {
    const { invalid, dirty, touched, errors } = this.control();
    const [key = ''] = invalid && (dirty || touched) ? Object.keys(errors ?? {}) : [];
    this.message.set(RechargeErrorMessages[key] ?? '');
    if (key === 'required') this.errorValueRequired.emit();
  }
}
