import { inject, Injectable, Injector, Type } from '@angular/core';
import type { AlertOptions, ModalOptions } from '@ionic/angular';

/** Opens components above pages. The code for it loads with the first one. */
@Injectable({ providedIn: 'root' })
export class ModalOpenerService {
  private readonly injector = inject(Injector);

  /** `label` is what a screen reader calls it. */
  async open(
    label: string,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    options: Omit<ModalOptions, 'component' | 'componentProps'> = {},
  ): Promise<HTMLIonModalElement> {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    const modal = await this.injector.get(ModalController).create({
      ...options,
      component,
      componentProps,
      htmlAttributes: { 'aria-label': label },
    });
    await modal.present();
    return modal;
  }

  /** A question that only its buttons answer. */
  async ask(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector
      .get(AlertController)
      .create({ backdropDismiss: false, ...options });
    await alert.present();
    return alert;
  }
}
