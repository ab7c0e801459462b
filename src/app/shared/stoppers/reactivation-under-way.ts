import { inject } from '@angular/core';
import { Params } from '@angular/router';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { reconnectionExit } from '../../core/suspension/reconnection-exit';
import { Result } from '../result/result.page';

/** A suspended line is being reactivated already. The address holds the attention code; "0" is none. */
export function reactivationUnderWay({ uniqueCode }: Params): Result {
  const exit = reconnectionExit();
  const attentionCode = String(uniqueCode);
  const label = 'tienes una solicitud de reactivacion de servicio';
  void inject(AnalyticsService).report({
    gtm: ['reactivar mi servicio', 'stopper', label, { dimension16: attentionCode }],
  });
  return {
    header: { title: 'Reactivar mi servicio', control: 'none' },
    picture: 'assets/icon/ico stopper suspension.svg',
    heading: 'Tienes una solicitud de reactivación de servicio en proceso',
    attentionCode,
    buttons: { [exit.isSignOut() ? 'Cerrar' : 'Volver a mi línea']: exit.leave },
  };
}
