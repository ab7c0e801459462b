import { Component, computed, DestroyRef, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { ObservabilityAttributeKeys as Keys } from '../analytics/observability-attributes';
import { ObservabilityService } from '../analytics/observability.service';
import { newUuid } from '../uuid';
import { ExternalSpinnerProperties, ExternalSpinnerService } from './external-spinner.service';

const TEXT_TIME = 5000;

@Component({
  selector: 'app-external-spinner',
  template: `
    @if (spinnerProperties().headerTitle; as title) {
      <header>
        @if (title === 'Tienda') {
          <img class="mz-icon" src="assets/icon/tienda_icon_2.svg" alt="" />
        }
        {{ title }}
      </header>
    }
    <div
      class="ground"
      [style.opacity]="spinnerProperties().opacity"
      [style.top.px]="spinnerProperties().top"
    ></div>
    <div class="mz-wait" role="status" [style.top.px]="spinnerProperties().top">
      <div class="mz-ring"><img [src]="mark()" alt="" /></div>
      <p [class.hidden]="spinnerProperties().textHidden">
        {{ text() }}
        @if (!text()) {
          <span class="mz-only-read">Cargando</span>
        }
      </p>
    </div>
  `,
  styleUrl: './external-spinner.component.scss',
  host: {
    '[style.--bottom]': "spinnerProperties().bottom + 'px'",
    '[class.above-footer]': 'spinnerProperties().bottom > 0',
    '[attr.data-theme]': 'spinnerProperties().themeColor',
  },
})
export class ExternalSpinnerComponent {
  readonly spinnerProperties = input.required<ExternalSpinnerProperties>();

  private readonly observabilityService = inject(ObservabilityService);
  private readonly uniqueId = newUuid();
  private readonly start = performance.now();
  private readonly listIndex = signal(0);

  private readonly texts = computed(() => {
    const { hasList, listTexts, text } = this.spinnerProperties();
    return hasList && listTexts?.length ? listTexts : [text];
  });
  protected readonly text = computed(() => this.texts()[this.listIndex()] ?? this.texts().at(-1)!);
  protected readonly mark = computed(() =>
    this.spinnerProperties().themeColor === 'light'
      ? 'assets/img/m_onboarding.svg'
      : 'assets/img/m_onboarding_white.svg',
  );

  constructor() {
    const spinner = inject(ExternalSpinnerService);
    // taps end at the spinner, but keys still reach the page below; the footer's tabs react when a key is released
    merge(
      ...['click', 'submit', 'keyup'].map((kind) => fromEvent(document, kind, { capture: true })),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((event) => {
        const covered = this.spinnerProperties().bottom ? 'ion-router-outlet' : 'ion-app > div';
        if (!spinner.isBlocking() || !(event.target as Element).closest(covered)) return;
        event.preventDefault();
        event.stopImmediatePropagation();
      });
    let shown: string | undefined;
    effect(() => {
      const text = this.text();
      if (shown === undefined) this.report('ToggleSpinner', 'OPEN', text);
      else if (shown !== text) this.report('ChangeText', 'CHANGE', text);
      shown = text;
    });
    const timer = setInterval(() => {
      if (this.listIndex() < this.texts().length - 1) this.listIndex.update((index) => index + 1);
    }, TEXT_TIME);
    inject(DestroyRef).onDestroy(() => {
      clearInterval(timer);
      const duration = performance.now() - this.start;
      this.report('ToggleSpinner', 'CLOSE', this.text(), { [Keys.spinnerDuration]: duration });
    });
  }

  private report(name: string, action: string, text: string, more = {}): void {
    this.observabilityService.addPageAction(name, {
      [Keys.componentName]: 'ExternalSpinner',
      [Keys.componentText]: text || 'external spinner',
      [Keys.componentType]: 'SPINNER',
      [Keys.componentUniqueId]: this.uniqueId,
      [Keys.flowName]: this.spinnerProperties().flowName ?? '',
      [Keys.actionType]: action,
      [Keys.actionExternal]: false,
      ...more,
    });
  }
}
