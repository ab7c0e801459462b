import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';

/** What a screen reader calls a question: its title, else its words. */
const nameOf = ({ header, message }: AlertOptions) =>
  header ?? (typeof message === 'string' ? message : 'Aviso');

/** How long after the first tap a second one may still mean the same. */
const SECOND_TAP = 500;

/** Opens components above pages. The code for it loads with the first one. */
@Injectable({ providedIn: 'root' })
export class ModalOpenerService {
  private readonly injector = inject(Injector);
  private ofModals?: Injector;
  /** What has been tapped just now: a second quick tap joins the first, even when that shows already. */
  private readonly opening = new Map<unknown, Promise<HTMLElement>>();

  /** `label` is what a screen reader calls it. */
  open(
    label: string,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    options: Omit<ModalOptions, 'component' | 'componentProps'> = {},
  ): Promise<HTMLIonModalElement> {
    return this.openOnce(component, async () => {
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
    });
  }

  /** Whatever stands above the pages, the last one first. */
  async closeAll(): Promise<void> {
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert');
    for (const overlay of [...open].reverse()) await overlay.dismiss();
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

  private openOnce<T extends HTMLIonModalElement | HTMLIonAlertElement>(
    what: unknown,
    create: () => Promise<T>,
  ): Promise<T> {
    const opening = this.opening.get(what) as Promise<T> | undefined;
    if (opening) return opening;
    const forget = () => this.opening.delete(what);
    const opened = create().then(async (overlay) => {
      void overlay.onWillDismiss().then(forget); // it can be opened again at once
      await overlay.present();
      setTimeout(forget, SECOND_TAP);
      return overlay;
    });
    opened.catch(forget);
    this.opening.set(what, opened);
    return opened;
  }
}
