import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { BiometricValidationService } from '../biometric-validation.service';

/** Says that the check could not be prepared. */
@Component({
  selector: 'app-biometria-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente']"
    >
      <app-header title="Comprobar identidad" [backTo]="homeRoute" />
      <ion-button (click)="leave('reintentar')">Reintentar</ion-button>
      <ion-button fill="outline" (click)="leave('inicio')">Volver al inicio</ion-button>
    </app-result>
  `,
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
