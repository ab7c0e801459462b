import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { goHome } from '../../core/go-home';
import { MENU } from '../../requests/addresses';
import { FAILED } from '../../shared/result/failed';
import { Result } from '../../shared/result/result.page';
import { ContractsTaggingService } from './contracts-tagging.service';
import { ContractsService } from './contracts.service';

export function failed(): Result {
  const events = inject(ContractsTaggingService);
  const codigo_pedido = inject(ContractsService).attentionCode();
  events.log('descarga_contrato_error_view', { codigo_pedido });
  events.monitor('view', 'descarga_contrato_error_view');
  return {
    ...FAILED,
    header: { title: 'Descarga de contratos', control: 'none' },
    lines: ['Inténtalo nuevamente en 5 minutos', 'Tipo: PAG001'],
    buttons: { 'VOLVER A MI LÍNEA': goHome() },
  };
}

/** Says that a copy of the contract is on its way already. */
export function copyUnderWay(): Result {
  const events = inject(ContractsTaggingService);
  const nav = inject(NavController);
  const code = inject(ContractsService).attentionCode();
  events.log('descargar_contrato_orden_vuelo_view', {}, { codigo_pedido: code });
  events.view('solicitud de contrato en proceso', { dimension16: code });
  return {
    header: { title: 'Descargar mis contratos', backTo: MENU, quiet: true },
    picture: 'assets/icon/ico stopper suspension.svg',
    heading: 'Tienes una solicitud de copia de contrato en proceso',
    attentionCode: code,
    buttons: {
      'VOLVER A MI LÍNEA': () =>
        nav.navigateForward(MENU, { replaceUrl: true, animationDirection: 'back' }),
    },
  };
}

export function copyConfirmed(): Result {
  const events = inject(ContractsTaggingService);
  const { attentionCode, copiedLine } = inject(ContractsService);
  const home = goHome();
  const code = attentionCode();
  events.view('descargar contrato confirmacion', { dimension16: code });
  events.log('descargar_contrato_p2_view');
  return {
    header: { title: 'Confirmación', control: 'none' },
    picture: 'assets/img/empty_correct_2.svg',
    heading: 'Tu solicitud se envió con éxito',
    lines: [
      `Hemos registrado la solicitud de copia de contrato para tu línea ${copiedLine()}`,
      'Te llegará un comunicado a tu correo en el plazo de 48&nbsp;horas',
    ],
    attentionCode: code,
    buttons: {
      'VOLVER A MI LÍNEA': () => {
        events.log('descargar_contrato_volver_p2_click');
        return home();
      },
    },
  };
}
