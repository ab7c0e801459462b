import { Component, inject, input, output } from '@angular/core';
import { BiometricValidationService } from '../biometric-validation.service';
import { CheckOutcomeComponent } from './check-outcome.component';

/** Says that the day's scans are used up. */
@Component({
  selector: 'app-biometria-sin-intentos',
  imports: [CheckOutcomeComponent],
  template: `
    <app-check-outcome
      picture="assets/icon/svg/biometria/sin_intentos_2.svg"
      heading="Ya no tienes intentos para biometría por hoy"
      action="Volver al inicio"
      [contingent]="contingent()"
      (chosen)="leave()"
      (closed)="leave()"
    >
      <p class="mz-lead">
        El día de hoy ya intentaste pasar<br />biometría en algún canal y fallaste.
      </p>
      <p class="mz-lead">Puedes volver a intentarlo dentro de 24&nbsp;horas.</p>
    </app-check-outcome>
  `,
  styles: ':host { display: contents }',
})
export class BiometriaSinIntentosComponent {
  readonly contingent = input(false);
  readonly home = output();

  private readonly biometriaService = inject(BiometricValidationService);

  constructor() {
    this.biometriaService.logEvent('view_biometria_max_intentos');
  }

  protected leave(): void {
    this.biometriaService.logEvent('bio_intentos_volver_click');
    this.home.emit();
  }
}
