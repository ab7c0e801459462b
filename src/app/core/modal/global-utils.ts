import { inject, Injectable } from '@angular/core';
import { ModalOpenerService } from './modal-opener.service';

interface Question {
  /** Text of the button that means no; before a sign-out it means yes. */
  second?: string;
  third?: string;
  isLogout?: boolean;
}

/** Questions that the customer has to answer before the app goes on. */
@Injectable({ providedIn: 'root' })
export class GlobalUtils {
  private readonly modals = inject(ModalOpenerService);

  /** Resolves with true for yes. Closing the question means no. */
  async confirmationAlert(
    message: string,
    { second = 'Cancelar', third = 'Aceptar', isLogout = false }: Question = {},
  ): Promise<boolean> {
    const suffix = isLogout ? '-logout' : '';
    const answers = [
      { text: second, role: isLogout ? 'yes' : 'no', cssClass: `alert-no-button${suffix}` },
      { text: third, role: isLogout ? 'no' : 'yes', cssClass: `alert-yes-button${suffix}` },
    ];
    const alert = await this.modals.ask({
      message,
      cssClass: ['confirmation-popup', ...(isLogout ? ['logout'] : [])],
      buttons: [
        {
          text: '',
          role: 'no',
          cssClass: 'alert-close-button',
          htmlAttributes: { 'aria-label': 'Cerrar' },
        },
        // the button that means no is on the left
        ...(isLogout ? answers.reverse() : answers),
      ],
    });
    return (await alert.onDidDismiss()).role === 'yes';
  }
}
