import {
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { BlockCopyPasteDirective } from '../../shared/inputs/block-copy-paste.directive';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';

/** Pattern of an amount: whole soles, from 5 to 50. */
export const AMOUNT_PATTERN = /^(?:[5-9]|[1-4]\d|50)$/;
/** Entry in the list of amounts for one that the customer types. */
export const OTHER_AMOUNT = 0;

const WITH_GIFT = [7, 10];

/** Asks how much to top up. The control holds a number for an amount from the list, and a text for a typed one. */
@Component({
  selector: 'app-price-list',
  imports: [BlockCopyPasteDirective, InputPatternDirective],
  templateUrl: './price-list.component.html',
  styleUrl: './price-list.component.scss',
})
export class PriceListComponent implements OnInit {
  readonly control = input.required<FormControl<number | string | null>>();
  readonly listPrices = input.required<readonly number[]>();
  readonly changePrice = output<number>();

  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly price = signal<number | string | null>(null);
  protected readonly typed = computed(() => {
    const price = this.price();
    return typeof price === 'string' ? price : '';
  });
  protected readonly isOther = computed(() => this.isChosen(OTHER_AMOUNT));
  protected readonly isWrong = computed(() => {
    const price = this.price();
    return typeof price === 'string' && !AMOUNT_PATTERN.test(price);
  });

  ngOnInit(): void {
    this.control()
      .valueChanges.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((price) => {
        this.price.set(price);
        if (typeof price === 'number') this.changePrice.emit(price);
      });
  }

  protected hasGift(price: number): boolean {
    return WITH_GIFT.includes(price);
  }

  protected isChosen(price: number): boolean {
    const chosen = this.price();
    return chosen === price || (typeof chosen === 'string' && price === OTHER_AMOUNT);
  }

  protected choose(price: number): void {
    this.control().setValue(price);
    if (price !== OTHER_AMOUNT) return;
    // shows the field at once: a phone raises its keyboard only within the tap
    this.changeDetector.detectChanges();
    this.field().nativeElement.focus();
  }
}
