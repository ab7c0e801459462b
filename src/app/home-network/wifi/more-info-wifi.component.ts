import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { sheetClose } from '../sheet-close';

/** Explains which networks a modem makes, and what each is good for. */
@Component({
  selector: 'app-more-info-wifi',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Tipos de redes" control="close" [backTo]="null" (back)="close()" />
    <ion-content>
      <main class="mz-page" tabindex="0">
        <img
          class="mz-picture"
          src="assets/quorvandix/autogestion-hogar/redes-wifi/more-info-wifi.svg"
          alt=""
        />
        <section class="mz-card">
          <h2>Wifi y Wifi Plus</h2>
          <p>
            Tu router Kovel WiFi genera dos redes WiFi, una en la frecuencia de 5&nbsp;GHz y otra en
            la de 2,4&nbsp;GHz.
          </p>
          <p>
            <b>La WiFi en 5&nbsp;GHz</b> ofrece mayor velocidad y es compatible con los dispositivos
            más modernos, aunque su alcance no es muy amplio.
          </p>
          <p>
            <b>La WiFi 2.4&nbsp;GHz</b> tiene mayor alcance y es compatible con cualquier
            dispositivo, aunque la velocidad es inferior a la de 5&nbsp;GHz.
          </p>
        </section>
        <section class="mz-card">
          <h2>WiFi de invitados</h2>
          <p>
            La WiFi de invitados es una red independiente para que tus invitados puedan conectarse a
            internet.
          </p>
          <p>Puedes activarla y desactivarla siempre que quieras.</p>
          <p>
            La primera vez que la habilites se le asignará un nombre y una contraseña por defecto,
            que podrás cambiar si quieres, siempre que sean diferentes de los de tu red WiFi
            2.4&nbsp;GHz.
          </p>
        </section>
      </main>
    </ion-content>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-title);
    }
  `,
  host: { class: 'ion-page' },
})
export class MoreInfoWifiComponent {
  protected readonly close = sheetClose();
}
