import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';
import { NEVER, Observable, take } from 'rxjs';

/** Name of a question for screen readers: its title, else its text. */
const nameOf = ({ header, message }: AlertOptions) =>
  header ?? (typeof message === 'string' ? message : 'Aviso');

/** Role with which an overlay closes when another page replaces the page below: the customer has not answered. */
export const GIVEN_UP = 'given-up';

/** Options for a sheet at the lower edge, as high as its content. */
export const SHEET = { cssClass: 'mz-sheet' };

type Overlay = HTMLIonModalElement | HTMLIonAlertElement;

/** Milliseconds after a tap in which another tap counts as the second of two quick taps. */
const SECOND_TAP = 500;

/** Title of the page in view. Ionic has made it focusable when the page opened. */
const TITLE = 'ion-router-outlet > .ion-page:not(.ion-page-hidden) :is(h1, [role=heading])';

/**
 * Moves the focus to the page's title when nothing has the focus. Ionic returns the focus to the button that has opened
 * the overlay, but this button may be gone.
 */
function focusPage(): void {
  if (document.activeElement === document.body)
    document.querySelector<HTMLElement>(TITLE)?.focus({ preventScroll: true });
}

/** Opens modals and questions above pages. Their code loads with the first one. */
@Injectable({ providedIn: 'root' })
export class ModalOpenerService {
  private readonly injector = inject(Injector);
  private modalInjector?: Injector;
  /** Overlays that are opening or have just opened, by component or name. A second quick tap gets the same overlay. */
  private readonly opening = new Map<unknown, Promise<HTMLElement | null>>();

  /**
   * `label` is the modal's name for screen readers. `until$` closes the modal: a modal that opens without a tap has to
   * close with its page. If `until$` emits before the modal shows, the promise never resolves.
   */
  open(
    label: string,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    {
      until$ = NEVER,
      ...options
    }: Omit<ModalOptions, 'component' | 'componentProps'> & { until$?: Observable<unknown> } = {},
  ): Promise<HTMLIonModalElement> {
    const create = async () => {
      const { ModalController } = await import('@ionic/angular/modal-controller');
      // the component in the modal injects it to close itself
      this.modalInjector ??= Injector.create({
        providers: [{ provide: ModalController, deps: [] }],
        parent: this.injector,
      });
      return this.modalInjector.get(ModalController).create({
        injector: this.modalInjector,
        ...options,
        component,
        componentProps,
        htmlAttributes: { 'aria-label': label },
      });
    };
    return this.openOnce(component, create, until$);
  }

  /** Closes all overlays, also those that are about to open, the top one first. */
  async closeAll(): Promise<void> {
    await Promise.allSettled(this.opening.values());
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert');
    for (const overlay of [...open].reverse()) await overlay.dismiss(undefined, GIVEN_UP);
  }

  /** Asks a question. Closing it without an answer, also by the back key, means no. */
  ask(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const name = nameOf(options);
    return this.openOnce(name, async () => {
      const { AlertController } = await import('@ionic/angular/alert-controller');
      return this.injector
        .get(AlertController)
        .create({ htmlAttributes: { 'aria-label': name }, ...options });
    });
  }

  private openOnce<T extends Overlay>(
    what: unknown,
    create: () => Promise<T>,
    until$: Observable<unknown> = NEVER,
  ): Promise<T> {
    const opening = this.opening.get(what) as Promise<T | null> | undefined;
    const forget = () => this.opening.delete(what);
    const opened = opening ?? this.present(create, until$, forget);
    opened.catch(forget);
    this.opening.set(what, opened);
    return opened.then((overlay) => overlay ?? new Promise<never>(() => undefined));
  }

  /** Null when `until$` has emitted before the overlay could show. */
  private async present<T extends Overlay>(
    create: () => Promise<T>,
    until$: Observable<unknown>,
    forget: () => void,
  ): Promise<T | null> {
    let isOver = false;
    const created = create();
    until$.pipe(take(1)).subscribe(() => {
      isOver = true;
      void created.then((overlay) => overlay.dismiss());
    });
    const overlay = await created;
    if (isOver) {
      overlay.remove();
      forget();
      return null;
    }
    void overlay.onWillDismiss().then(forget); // the next tap can open it again at once
    await overlay.present();
    void overlay.onDidDismiss().then(focusPage); // runs after Ionic has given the focus back
    setTimeout(forget, SECOND_TAP);
    return overlay;
  }
}
