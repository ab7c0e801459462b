import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';
import { NEVER, Observable, take } from 'rxjs';

/** What a screen reader calls a question: its title, else its words. */
const nameOf = ({ header, message }: AlertOptions) =>
  header ?? (typeof message === 'string' ? message : 'Aviso');

/** Role with which an overlay closes when another page takes the place of the one below: nobody has answered it. */
export const GIVEN_UP = 'given-up';

/** Options for a sheet, which rises from the lower edge as high as its words. */
export const SHEET = { cssClass: 'mz-sheet' };

type Overlay = HTMLIonModalElement | HTMLIonAlertElement;

/** How long after the first tap a second one may still mean the same. */
const SECOND_TAP = 500;

/** Title of the page in view. Ionic has made it able to take the focus when the page opened. */
const TITLE = 'ion-router-outlet > .ion-page:not(.ion-page-hidden) :is(h1, [role=heading])';

/**
 * Ionic gives the focus back to what has opened an overlay. Where that is gone, the page's title takes it: who cannot
 * see the screen would be nowhere.
 */
function focusPage(): void {
  if (document.activeElement === document.body)
    document.querySelector<HTMLElement>(TITLE)?.focus({ preventScroll: true });
}

/** Opens components above pages. The code for it loads with the first one. */
@Injectable({ providedIn: 'root' })
export class ModalOpenerService {
  private readonly injector = inject(Injector);
  private ofModals?: Injector;
  /** What has been tapped just now: a second quick tap joins the first, even when that shows already. */
  private readonly opening = new Map<unknown, Promise<HTMLElement | null>>();

  /**
   * `label` is what a screen reader calls it. What nobody has asked for ends with its page, by `until$`: also
   * while its code is still loading, and then the promise stays open.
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
      // what the modal shows closes itself by it
      this.ofModals ??= Injector.create({
        providers: [{ provide: ModalController, deps: [] }],
        parent: this.injector,
      });
      return this.ofModals.get(ModalController).create({
        injector: this.ofModals,
        ...options,
        component,
        componentProps,
        htmlAttributes: { 'aria-label': label },
      });
    };
    return this.openOnce(component, create, until$);
  }

  /** Whatever stands above the pages, or is about to, the last one first. */
  async closeAll(): Promise<void> {
    await Promise.allSettled(this.opening.values());
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert');
    for (const overlay of [...open].reverse()) await overlay.dismiss(undefined, GIVEN_UP);
  }

  /** A question. Whoever closes it without an answer, by the back key too, says no. */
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

  /** Nothing where it has ended before it could show. */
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
    void overlay.onWillDismiss().then(forget); // it can be opened again at once
    await overlay.present();
    void overlay.onDidDismiss().then(focusPage); // after Ionic, which has asked first
    setTimeout(forget, SECOND_TAP);
    return overlay;
  }
}
