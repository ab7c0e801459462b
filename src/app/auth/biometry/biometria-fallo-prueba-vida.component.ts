import { Component, computed, inject, input, OnInit, output } from '@angular/core';
import { BiometricValidationService } from '../biometric-validation.service';
import { CheckOutcomeComponent } from './check-outcome.component';
import { CheckTipsComponent, TIPS_AFTER_FAILURE } from './check-tips.component';
import { BiometricErrorKind } from './scan-answer';

const FAILURES: Readonly<
  Record<BiometricErrorKind, { title: string; subtitle: string; event: string }>
> = {
  genericError: {
    title: 'No pudimos verificar tu identidad',
    subtitle: 'Puedes volver a intentarlo, ten en cuenta estos consejos:',
    event: 'prueba_fallida',
  },
  docMismatch: {
    title: 'Tu número de documento <br />no coincide',
    subtitle: 'Puedes volver a intentarlo.',
    event: 'no_coincide',
  },
  docExpired: {
    title: 'Tu documento caducó',
    subtitle: 'Solo podemos aceptar documentos \nque estén actualmente en vigencia.',
    event: 'doc_caduco',
  },
  faceMismatch: {
    title: 'No pudimos verificar tu <br />rostro',
    subtitle:
      'No encontramos suficiente \ncoincidencia entre tu rostro y la foto \n de tu documento.',
    event: 'foto_no_coincide',
  },
};

/** Says why the scan has failed, and offers another try. */
@Component({
  selector: 'app-biometria-fallo-prueba-vida',
  imports: [CheckOutcomeComponent, CheckTipsComponent],
  template: `
    <app-check-outcome
      picture="assets/icon/svg/biometria/admiracion.svg"
      action="Volver a intentar"
      [heading]="failure().title"
      [contingent]="contingent()"
      (chosen)="leave('retry')"
      (closed)="leave('close')"
    >
      <p class="mz-lead">{{ failure().subtitle }}</p>
      @if (typeError() === 'genericError') {
        <app-check-tips [tips]="tips" />
      } @else {
        <p>
          Te quedan <b>{{ intentosPendientes() }} intentos por hoy</b>
        </p>
      }
    </app-check-outcome>
  `,
  styles: `
    :host {
      display: contents;
    }

    .mz-lead {
      white-space: pre-line;
    }

    app-check-tips {
      width: 100%;
      box-sizing: border-box;
    }
  `,
})
export class BiometriaFalloPruebaVidaComponent implements OnInit {
  readonly typeError = input<BiometricErrorKind>('genericError');
  readonly intentosPendientes = input(4);
  readonly contingent = input(false);
  readonly retry = output();
  readonly home = output();

  private readonly biometriaService = inject(BiometricValidationService);
  protected readonly failure = computed(() => FAILURES[this.typeError()]);
  protected readonly tips = TIPS_AFTER_FAILURE;

  ngOnInit(): void {
    this.biometriaService.logEvent(`view_biometria_${this.failure().event}`);
  }

  protected leave(how: 'retry' | 'close'): void {
    this.biometriaService.logEvent(`bio_${this.failure().event}_${how}_click`);
    (how === 'retry' ? this.retry : this.home).emit();
  }
}
