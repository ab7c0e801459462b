import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';

/** What a screen reader calls a question: its title, else its words. */
const nameOf = ({ header, message }: AlertOptions) =>
  header ?? (typeof message === 'string' ? message : 'Aviso');

/** Opens components above pages. The code for it loads with the first one. */
@Injectable({ providedIn: 'root' })
export class ModalOpenerService {
  private readonly injector = inject(Injector);
  private ofModals?: Injector;

  /** `label` is what a screen reader calls it. */
  async open(
    label: string,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    options: Omit<ModalOptions, 'component' | 'componentProps'> = {},
  ): Promise<HTMLIonModalElement> {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    // what the modal shows closes itself by it
    this.ofModals ??= Injector.create({
      providers: [{ provide: ModalController, deps: [] }],
      parent: this.injector,
    });
    const modal = await this.ofModals.get(ModalController).create({
      injector: this.ofModals,
      ...options,
      component,
      componentProps,
      htmlAttributes: { 'aria-label': label },
    });
    await modal.present();
    return modal;
  }

  /** Whatever stands above the pages, the last one first. */
  async closeAll(): Promise<void> {
    const open = document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-alert');
    for (const overlay of [...open].reverse()) await overlay.dismiss();
  }

  /** A question. Whoever closes it without an answer, by the back key too, says no. */
  async ask(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector
      .get(AlertController)
      .create({ htmlAttributes: { 'aria-label': nameOf(options) }, ...options });
    await alert.present();
    return alert;
  }
}
