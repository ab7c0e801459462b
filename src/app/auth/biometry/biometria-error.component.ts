import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderComponent } from '../../shared/header/header.component';
import { BiometricValidationService } from '../biometric-validation.service';

/** The check could not be prepared. */
@Component({
  selector: 'app-biometria-error',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header
      title="Comprobar identidad"
      [type]="1"
      [showBtn]="true"
      [showBack]="true"
      [backButton]="homeRoute"
    />
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/icon/svg/error_2.png" alt="" />
          <h1 class="mz-display">¡Oh no, algo sucedió!</h1>
          <p class="mz-lead">Inténtalo nuevamente</p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="leave('reintentar')">Reintentar</ion-button>
        <ion-button fill="outline" (click)="leave('inicio')">Volver al inicio</ion-button>
      </div>
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class BiometriaErrorComponent {
  readonly retry = output();
  readonly home = output();

  private readonly biometriaService = inject(BiometricValidationService);
  protected readonly homeRoute = MainRoutes.home;

  constructor() {
    this.biometriaService.logEvent('view_biometria_error_gen');
  }

  protected leave(how: 'reintentar' | 'inicio'): void {
    this.biometriaService.logEvent(`bio_${how}_click`);
    (how === 'reintentar' ? this.retry : this.home).emit();
  }
}
