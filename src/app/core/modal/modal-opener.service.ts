import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';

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

  /** A question. Escape, the back key and a tap beside it close it without an answer. */
  async ask(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector
      .get(AlertController)
      .create({ ...options, htmlAttributes: { 'aria-label': options.header ?? options.message } });
    await alert.present();
    return alert;
  }
}
