import { inject } from '@angular/core';
import { FAILED } from '../../shared/result/failed';
import { Result } from '../../shared/result/result.page';
import { RecoveryService } from './recovery.service';

/** Error page for a recovery whose call has failed. Its button ends the recovery and leads to the on-boarding. */
export function recoverError(): Result {
  const recovery = inject(RecoveryService);
  const { word } = recovery.config;
  const report = (moment: string) =>
    recovery.report(`${word}_error_inesperado_${moment}`, { origen: word });
  report('view');
  return {
    ...FAILED,
    lines: ['Inténtalo nuevamente <b>en 5 minutos</b>'],
    buttons: {
      'Volver al inicio': () => {
        report('volver_click');
        recovery.forget();
        recovery.openOnBoarding();
      },
    },
  };
}
