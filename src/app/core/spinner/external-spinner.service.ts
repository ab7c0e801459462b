import { inject, Injectable, Type } from '@angular/core';
import { BehaviorSubject, combineLatest, map, Observable } from 'rxjs';
import { Phone } from '../../platform/phone';

/** What covers the screen while a back-end sequence runs. */
export interface ExternalSpinnerProperties {
  show: boolean;
  text: string;
  /** Pixels that stay uncovered, for a page's header and for the footer. */
  top: number;
  bottom: number;
  /** The text is invisible, but keeps its room. */
  textHidden: boolean;
  /** Opacity of the ground behind the ring. */
  opacity: number;
  /** Title of a header bar of its own; empty: no bar. */
  headerTitle: string;
  themeColor: string;
  /** Shown one after another, five seconds each. */
  listTexts?: string[];
  hasList?: boolean;
  /** Name under which monitoring counts the wait. */
  flowName?: string;
  /** Component that a flow shows in place of the spinner. */
  instead?: Type<unknown>;
}

/** Opacity of the ground over a page that could be read already: it stays visible. */
export const SEE_THROUGH = 0.8;

const HIDDEN: ExternalSpinnerProperties = {
  show: false,
  text: '',
  top: 0,
  bottom: 0,
  textHidden: false,
  opacity: 1,
  headerTitle: '',
  themeColor: 'light',
};

/** The one full-screen spinner. Code that shows it has to hide it, also after an error. */
@Injectable({ providedIn: 'root' })
export class ExternalSpinnerService {
  private readonly phone = inject(Phone);
  private readonly state = new BehaviorSubject(HIDDEN);
  /** Covers of what is being sent. They stay, whatever others show or hide meanwhile. */
  private readonly covers = new BehaviorSubject<readonly ExternalSpinnerProperties[]>([]);

  /** True while the page in view says by itself that it waits: no spinner shows then. */
  private readonly isLeftToPage = new BehaviorSubject(false);

  getExternalSpinner$(): Observable<ExternalSpinnerProperties> {
    return combineLatest([this.state, this.covers, this.isLeftToPage]).pipe(
      map(([state, covers, isLeftToPage]) => covers.at(-1) ?? (isLeftToPage ? HIDDEN : state)),
    );
  }

  /** Hides the spinner until the returned function is called: the page in view says by itself that it waits. */
  leaveToPage(): () => void {
    this.isLeftToPage.next(true);
    return () => this.isLeftToPage.next(false);
  }

  /** Covers the whole page until the returned function is called. */
  cover(properties: Partial<ExternalSpinnerProperties>): () => void {
    const cover = { ...HIDDEN, ...properties, top: 0, show: true };
    this.covers.next([...this.covers.value, cover]);
    return () => this.covers.next(this.covers.value.filter((other) => other !== cover));
  }

  /** Shows the spinner. Properties of an earlier call do not stay. */
  showExternalSpinner$(properties: Partial<ExternalSpinnerProperties> = {}): void {
    this.state.next({ ...HIDDEN, ...properties, show: true });
  }

  hideExternalSpinner$(): void {
    this.state.next(HIDDEN);
  }

  /** Shows the spinner above a signed-in page whose footer stays in use. */
  showAboveFooter$(properties: Partial<ExternalSpinnerProperties> = {}): void {
    this.showExternalSpinner$({ bottom: this.phone.isAndroid ? 57 : 87, ...properties });
  }

  isSpinnerShowing(): boolean {
    return this.state.value.show || !!this.covers.value.length;
  }

  /** True when it covers the page's header, too, so that the customer cannot leave. */
  isBlocking(): boolean {
    const { show, top, headerTitle } = this.isLeftToPage.value ? HIDDEN : this.state.value;
    return !!this.covers.value.length || (show && (top === 0 || !!headerTitle));
  }

  /** Hides the spinner after a while, unless it was shown again meanwhile. */
  showWithAutoHide$(
    milliseconds: number,
    properties: Partial<ExternalSpinnerProperties> = {},
  ): void {
    this.showExternalSpinner$(properties);
    const shown = this.state.value;
    setTimeout(() => {
      if (this.state.value === shown) this.hideExternalSpinner$();
    }, milliseconds);
  }
}
