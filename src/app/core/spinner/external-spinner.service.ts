import { inject, Injectable, Type } from '@angular/core';
import { BehaviorSubject, combineLatest, map, Observable } from 'rxjs';
import { Phone } from '../../platform/phone';

/** What covers the screen while a back-end sequence runs. */
export interface ExternalSpinnerProperties {
  show: boolean;
  text: string;
  /** Pixels that stay uncovered: a page's header, the footer. */
  top: number;
  bottom: number;
  /** The text keeps its room. */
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
  /** A loader of the flow's own, which covers the screen instead. */
  instead?: Type<unknown>;
}

/** The ground over a page that could be read: waiting does not wipe it. */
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

/** The one full-screen spinner. Whoever shows it hides it, on every way out. */
@Injectable({ providedIn: 'root' })
export class ExternalSpinnerService {
  private readonly phone = inject(Phone);
  private readonly state = new BehaviorSubject(HIDDEN);
  /** Covers of what is being sent. They stay, whatever others show or hide meanwhile. */
  private readonly covers = new BehaviorSubject<readonly ExternalSpinnerProperties[]>([]);

  /** The page in view tells by itself that it waits. */
  private readonly isToldBelow = new BehaviorSubject(false);

  getExternalSpinner$(): Observable<ExternalSpinnerProperties> {
    return combineLatest([this.state, this.covers, this.isToldBelow]).pipe(
      map(([state, covers, isToldBelow]) => covers.at(-1) ?? (isToldBelow ? HIDDEN : state)),
    );
  }

  /** Whoever waits leaves the page in view as it is, until the function that it returns is called. */
  leaveToPage(): () => void {
    this.isToldBelow.next(true);
    return () => this.isToldBelow.next(false);
  }

  /** Covers the whole page until the function that it returns is called. */
  cover(properties: Partial<ExternalSpinnerProperties>): () => void {
    const cover = { ...HIDDEN, ...properties, top: 0, show: true };
    this.covers.next([...this.covers.value, cover]);
    return () => this.covers.next(this.covers.value.filter((other) => other !== cover));
  }

  /** Nothing of an earlier show carries over. */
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

  /** Whether it covers the page's header too, so that nobody can leave. */
  isBlocking(): boolean {
    const { show, top, headerTitle } = this.isToldBelow.value ? HIDDEN : this.state.value;
    return !!this.covers.value.length || (show && (top === 0 || !!headerTitle));
  }

  /** Hides only what this call has shown: a page may be waiting again by then. */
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
