import { inject, Injectable, Type } from '@angular/core';
import { BehaviorSubject, combineLatest, map, Observable } from 'rxjs';
import { Phone } from '../../platform/phone';

/** Look of the full-screen spinner while requests run. */
export interface ExternalSpinnerProperties {
  show: boolean;
  text: string;
  /** Pixels that stay uncovered, for a page's header and for the footer. */
  top: number;
  bottom: number;
  /** True when the text is invisible, but keeps its space. */
  textHidden: boolean;
  /** Opacity of the ground behind the ring. */
  opacity: number;
  /** Title of the spinner's own header bar; without a title there is no bar. */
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

/** Opacity over a page that the customer was reading, so that the page stays visible. */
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
  /** Covers while something is sent. Code that shows or hides the spinner does not change them. */
  private readonly covers = new BehaviorSubject<readonly ExternalSpinnerProperties[]>([]);

  /** True while the page in view itself tells the customer to wait. Then no spinner shows. */
  private readonly isLeftToPage = new BehaviorSubject(false);

  getExternalSpinner$(): Observable<ExternalSpinnerProperties> {
    return combineLatest([this.state, this.covers, this.isLeftToPage]).pipe(
      map(([state, covers, isLeftToPage]) => covers.at(-1) ?? (isLeftToPage ? HIDDEN : state)),
    );
  }

  /** Hides the spinner until the returned function is called, for a page that itself tells the customer to wait. */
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

  /** Shows the spinner, with none of the properties of an earlier call. */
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

  /** True when the spinner also covers the page's header, so that the customer cannot leave. */
  isBlocking(): boolean {
    const { show, top, headerTitle } = this.isLeftToPage.value ? HIDDEN : this.state.value;
    return !!this.covers.value.length || (show && (top === 0 || !!headerTitle));
  }

  /** Shows the spinner for some time. A spinner that other code shows meanwhile stays. */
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
