import { inject } from '@angular/core';
import { Subscription } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { Result } from '../../shared/result/result.page';
import { FlowRecord } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { OWN_LINES } from '../ways';

/** Pages on which a line is added. */
const ADDING = /\/(affiliate-line|compare-benefits|summary)$/;

/** Error page for a failure without a page of its own. */
export function lmaError(): Result {
  const flow = inject(LmaFlow);
  const record = inject(FlowRecord);
  const home = goHome();
  const { way, asked, errorBack = '' } = record.current;
  const addition = way === OWN_LINES ? 'afiliación' : 'invitación';
  const request = ADDING.test(errorBack) ? addition : asked && 'solicitud';
  onBackKey(() => void home());
  whileInView(() => {
    flow.tellView('lma - error generico', { dimension4: record.current.errorBack });
    return new Subscription(() => record.keep({ joining: undefined, errorBack: undefined }));
  });
  return {
    header: { title: 'Lineas adicionales', backTo: MainRoutes.home, quiet: true },
    picture: 'assets/error-page/error-page-telefono.svg',
    // a page that did not load must not sound as if the last request had failed
    heading: request
      ? `No hemos logrado procesar tu ${request}.`
      : 'No pudimos mostrar tus líneas adicionales.',
    lines: ['Inténtalo nuevamente en 5 minutos.'],
    buttons: {
      'Volver a mi línea': async () => {
        await flow.tell('Ups', 'click', 'Volver a mi linea');
        await home();
      },
    },
  };
}
