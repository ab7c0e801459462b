import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import { ProductService } from '../../core/products/product.service';
import { getSafeAreaTop } from '../../platform/status-bar';
import { ProductSelectComponent } from '../select/product-select.component';

const HEIGHT = 200;
/** Usual heights of the greeting and of the selector, in pixels; larger text makes them grow. */
const GREETING = 34;
const SELECTOR = 64;
const COLLAPSED = 100;

/** The home's header: it greets, holds the product selector, and shrinks while the home scrolls. */
@Component({
  selector: 'app-home-header',
  imports: [ProductSelectComponent],
  templateUrl: './home-header.component.html',
  styleUrl: './home-header.component.scss',
  host: { '[style.height.px]': 'height()', '[style.--squeeze]': 'squeeze()' },
})
export class HomeHeaderComponent {
  readonly title = input.required<string>();
  readonly profile = output();
  readonly refresh = output();

  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);

  /** Height of the phone's status bar, which lies above the page's content. */
  private readonly bar = getSafeAreaTop();
  private readonly scrolled = toSignal(inject(HeaderScrollService).getScrollToTop());
  private readonly offset = computed(() => this.scrolled() || 0);
  /** Pixels by which larger text makes greeting and selector grow. */
  protected readonly grown = signal({ greeting: 0, selector: 0 });
  protected readonly height = computed(() => {
    const { greeting, selector } = this.grown();
    return selector + this.bar + Math.max(COLLAPSED, HEIGHT + greeting - this.offset());
  });
  protected readonly pictureShift = computed(() => -Math.min(this.offset(), 120));
  protected readonly selectorShift = computed(
    () => -Math.min(this.offset(), 113 + this.grown().greeting),
  );
  /** How far the selector has slid up between the buttons, from 0 to 1. */
  protected readonly squeeze = computed(() => Math.min(Math.max(0, this.offset() - 40) / 50, 1));
  protected readonly isSolid = computed(() => this.offset() > 113);
  private readonly greeting = viewChild.required<ElementRef<HTMLElement>>('greeting');
  private readonly selector = viewChild.required<unknown, ElementRef<HTMLElement>>('selector', {
    read: ElementRef,
  });

  /** The operator's picture, or the app's own when that cannot be loaded. */
  protected readonly picture = signal(links.homeHeaderPicture);

  constructor() {
    afterRenderEffect(() => {
      this.title();
      this.fitGreeting();
    });
    const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const measure = () => {
      this.fitGreeting(); // again, since the font may have loaded meanwhile
      const greeting = Math.max(0, this.greeting().nativeElement.offsetHeight - GREETING);
      const selector = Math.max(0, this.selector().nativeElement.offsetHeight - SELECTOR);
      this.grown.set({ greeting, selector });
      // the home's content begins below the header. In the small header the selector is narrower and may need more
      // lines: the content must not move then
      const home = page.closest<HTMLElement>('.ion-page');
      if (!this.squeeze()) home?.style.setProperty('--header-grown', `${greeting + selector}px`);
    };
    const resized = new ResizeObserver(() => requestAnimationFrame(measure)); // `measure` resizes the observed elements
    afterNextRender(() => {
      resized.observe(this.greeting().nativeElement);
      resized.observe(this.selector().nativeElement);
    });
    inject(DestroyRef).onDestroy(() => resized.disconnect());
  }

  /** Makes a long name fit: first with smaller letters, then also in the place of the picture. */
  private fitGreeting(): void {
    const { nativeElement: greeting } = this.greeting();
    for (const fit of ['usual', 'small', 'alone']) {
      greeting.dataset['fit'] = fit;
      if (greeting.scrollWidth <= greeting.clientWidth) return;
    }
  }

  protected validateImageError(): void {
    this.picture.set('assets/img/home/home-header-fondo.png');
  }

  protected clickSelectItem(): void {
    const dimension4 = customerType(this.productService.selectedProduct.current, true);
    void this.analytics.report({ gtm: ['home', 'click', 'desplegable', { dimension4 }] });
  }
}
