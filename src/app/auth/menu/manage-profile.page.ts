import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CustomerService } from '../../core/customer/customer.service';
import { toTitleCase } from '../../core/texts';
import { HeaderComponent } from '../../shared/header/header.component';
import { SignOutService } from '../sign-out.service';

/** Shows the customer's data and the way to sign out. The rows to change the data are disabled: "(Próximamente)". */
@Component({
  selector: 'app-manage-profile',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Gestionar mi perfil" below="/intranet/menu-burguer" />
    <ion-content>
      <main class="mz-page">
        <div class="who">
          <img [src]="folder + 'avatar-manage-profile.svg'" alt="" />
          <p class="name">{{ nameUser }}</p>
          <p class="mz-lead">{{ customer?.documentType }}: {{ customer?.documentNumber }}</p>
        </div>
        <div class="mz-section"><h2>Información Personal</h2></div>
        <div class="mz-card mz-list">
          @for (item of listItemsInfoPersonal; track item.icon) {
            <button class="mz-row" disabled>
              <img class="mz-icon" [src]="folder + item.icon" alt="" />
              <span>
                <b>{{ item.title }}</b>
                <small>(Próximamente)</small>
              </span>
              <img class="mz-icon" [src]="chevron" alt="" />
            </button>
          }
        </div>
        <div class="mz-section"><h2>Configuración</h2></div>
        <button class="mz-card mz-row" (click)="signOut.logout()">
          <img class="mz-icon" [src]="folder + 'icon-logout.svg'" alt="" />
          <b>Cerrar sesión</b>
          <img class="mz-icon" [src]="chevron" alt="" />
        </button>
      </main>
    </ion-content>
  `,
  styles: `
    .who {
      display: grid;
      justify-items: center;
      gap: var(--mz-1);
      text-align: center;

      img {
        width: 72px;
        height: 72px;
        margin-bottom: var(--mz-2);
      }
    }

    .name {
      font: var(--mz-title);
    }

    [disabled] {
      opacity: 0.5;
      cursor: default;
    }
  `,
  host: { class: 'ion-page' },
})
export class ManageProfilePage {
  protected readonly signOut = inject(SignOutService);

  protected readonly customer = inject(CustomerService).selectedCustomer.current;
  protected readonly nameUser = toTitleCase(this.customer?.fullName ?? '');
  protected readonly folder = 'assets/quorvandix/menu-burguer/manage-profile/';
  protected readonly chevron = 'assets/quorvandix/home/gestion-hogar/chevron-right.svg';
  protected readonly listItemsInfoPersonal = [
    { icon: 'icon-email.svg', title: 'Gestiona tu correo' },
    { icon: 'icon-pass.svg', title: 'Cambiar contraseña' },
    { icon: 'icon-location.svg', title: 'Cambiar dirección' },
  ];
}
