import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { identity } from '../../core/session/signed-in';
import { StorageService } from '../../core/storage/storage.service';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { BackBarComponent } from '../back-bar.component';
import { SignOutService } from '../sign-out.service';

const LINE_LENGTH = 9;

/** Shows who is signed in, and the way to sign out. */
@Component({
  selector: 'app-profile',
  imports: [BackBarComponent, CellphonePipe, IonContent],
  template: `
    <app-back-bar (back)="routeHome()" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-row">
          <img class="mz-icon" src="assets/icon/auth-tobe/icon-profile.svg" alt="" />
          <div>
            <h1>{{ otp ? (line | cellphone) : name }}</h1>
            <p class="mz-lead">{{ otp ? 'Línea móvil' : 'Titular' }}</p>
          </div>
        </div>
        <button class="mz-card mz-row" (click)="signOut.logout()">
          <b>Cerrar sesión</b>
          <img class="mz-icon" src="assets/icon/auth-tobe/arrow-header-black.svg" alt="" />
        </button>
      </main>
    </ion-content>
  `,
  styleUrl: './profile.page.scss',
  host: { class: 'ion-page mz-plain' },
})
export class ProfilePage {
  private readonly analytics = inject(AnalyticsService);
  protected readonly signOut = inject(SignOutService);
  private readonly goHome = goHome();
  private readonly customer = inject(CustomerService).selectedCustomer.current;

  /** True for customers who signed in with a mobile number and a code. */
  protected readonly otp = this.customer?.otp ?? false;
  protected readonly line =
    identity(inject(StorageService), 'phoneNumber')?.slice(0, LINE_LENGTH) ?? '';
  protected readonly name = [this.customer?.firstName, this.customer?.lastName]
    .filter(Boolean)
    .join(' ');

  constructor() {
    void this.analytics.report({
      gtm: ['pageview', 'view', 'Perfil'],
      firebase: 'cerrar_sesion_view',
    });
  }

  protected routeHome(): void {
    void this.analytics.report({ firebase: 'cerrar_sesion_atras' });
    void this.goHome();
  }
}
