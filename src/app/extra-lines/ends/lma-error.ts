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

/** Error page for a failure without a page of its own. */
export function lmaError(): Result {
  const flow = inject(LmaFlow);
  const record = inject(FlowRecord);
  const home = goHome();
  const { way } = record.current;
  const addition = way === OWN_LINES ? 'afiliación' : 'invitación';
  onBackKey(() => void home());
  whileInView(() => {
    flow.tellView('lma - error generico', { dimension4: record.current.errorBack });
    return new Subscription(() => record.keep({ joining: undefined, errorBack: undefined }));
  });
  return {
    header: { title: 'Lineas adicionales', backTo: MainRoutes.home, quiet: true },
    picture: 'assets/error-page/error-page-telefono.svg',
    // without a way to add a line, the customer has invited nobody
    heading: `No hemos logrado procesar tu ${way ? addition : 'solicitud'}.`,
    lines: ['Inténtalo nuevamente en 5 minutos.'],
    buttons: {
      'Volver a mi línea': async () => {
        await flow.tell('Ups', 'click', 'Volver a mi linea');
        await home();
      },
    },
  };
}
