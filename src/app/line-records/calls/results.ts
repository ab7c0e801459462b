import { inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { FAILED } from '../../shared/result/failed';
import { Result } from '../../shared/result/result.page';
import { CallEventsService } from './call-events.service';
import { CallsTrafficOptionTable } from './call-options';
import { CallsFlowService } from './calls-flow.service';

const header = { title: 'Tráfico de llamadas', backTo: MainRoutes.home, quiet: true };

export function failed(): Result {
  const events = inject(CallEventsService);
  events.log('error_generico_view');
  events.push('trafico de llamadas', 'error', 'oh no algo sucedió-trafico de llamadas');
  return {
    ...FAILED,
    header,
    lines: ['Inténtalo nuevamente en 5 minutos', 'Tipo: PAG001'],
    buttons: { 'Volver a mi línea': goHome() },
  };
}

export function underWay(): Result {
  const events = inject(CallEventsService);
  const { option, code } = inject(CallsFlowService).sent()!;
  const isSubscription = option.id === CallsTrafficOptionTable.optionA.id;
  events.push('trafico de llamadas', 'stopper', `tienes una ${option.label} en proceso`, {
    dimension16: code,
  });
  events.log('solicitud_proceso_view');
  return {
    header,
    picture: 'assets/icon/ico stopper suspension.svg',
    heading: `Tienes una solicitud de ${isSubscription ? 'afiliación al ' : ''}detalle de llamadas en proceso`,
    attentionCode: code,
    buttons: { 'Volver a mi línea': goHome() },
  };
}

/** Says that the records are on their way. */
export function confirmed(): Result {
  const events = inject(CallEventsService);
  const { option, service, code } = inject(CallsFlowService).sent()!;
  events.view('confirmacion trafico de llamadas', {
    dimension5: option.label,
    dimension16: code,
  });
  events.log('p2_view', {
    codigo_pedido: code,
    tipo_transaccion: option.value.confirmation,
  });
  return {
    header: { title: 'Confirmación', control: 'none' },
    picture: 'assets/img/empty_correct_2.svg',
    heading: 'Tu solicitud se envió con éxito',
    lines: [
      `Hemos registrado la solicitud ${option.value.confirmation} de tu servicio ${service}`,
      'Te llegará un comunicado a tu correo en un plazo de 48&nbsp;horas',
    ],
    attentionCode: code,
    buttons: { 'VOLVER A MI LÍNEA': goHome() },
  };
}
