import { Component, inject } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';

/** Informs about the regulator's single password for mobile services. */
@Component({
  selector: 'app-redirect-osiptel',
  template: `
    <div class="mz-card mz-row">
      <img
        src="assets/quorvandix/home/redirect-osiptel/fingerprint-circle.svg"
        width="44"
        height="44"
        alt=""
      />
      <span>
        @if (mostrarNuevo) {
          <span class="mz-badge" data-tone="gift">Nuevo</span>
        }
        <b>Contraseña Única Osiptel</b>
        <small>Clave especial para gestionar servicios móviles con seguridad</small>
      </span>
    </div>
  `,
})
export class RedirectOsiptelComponent {
  protected readonly mostrarNuevo =
    inject(StorageService).getConfigComponentsData('showBannerOsiptel') === true;
}
