import { Component } from '@angular/core';

/** Says that this version of the app is too old for the face scan that an offer needs. */
@Component({
  selector: 'app-update-notice',
  template: `
    <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
    <p>
      <b>Actualiza la app y disfruta de Disney+ y Star+</b><br />
      La app se cerrara, deberás volver a iniciar la activación del producto.
    </p>
  `,
  host: { class: 'mz-notice', 'data-tone': 'soon' },
})
export class UpdateNoticeComponent {}
