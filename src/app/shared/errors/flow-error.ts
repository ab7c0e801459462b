import { inject } from '@angular/core';
import { Params } from '@angular/router';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { ErrorPageTypes } from '../../core/constants/error-page-routes';
import { SUPPORT_CHAT_LINK } from '../../core/constants/links';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { rowOf } from '../../core/row-of';
import { StorageService } from '../../core/storage/storage.service';
import { Result } from '../result/result.page';
import {
  ANY_ERROR,
  ErrorPageStorageKeys,
  FLOW_ERRORS,
  REGISTRATION_ERRORS,
  SIMPLE_ERRORS,
} from './error-screens';

const ERROR_CODE = '500';

/** Page about a flow that has failed. Its address names the flow and the step that failed. */
export function flowError({ type, typeComponent }: Params): Result {
  const links = inject(LinkOpenerService);
  const storage = inject(StorageService);
  const home = goHome();
  const simple = rowOf(SIMPLE_ERRORS, String(type));
  const error = rowOf(FLOW_ERRORS, `${type}/${typeComponent}`);
  const reason = REGISTRATION_ERRORS[storage.getData(ErrorPageStorageKeys.KEY_NAME) ?? ''];
  const { picture, heading, text = reason, showErrorCode } = simple ?? error?.item ?? ANY_ERROR;

  whileInView(() => ({
    unsubscribe: () => storage.removeData(ErrorPageStorageKeys.KEY_NAME),
  }));
  if (!simple) {
    const { origin, error_descripcion } = error ?? {};
    const event = type === 'erroresZunfo' ? 'zunfo_error_no_compra' : 'errores';
    inject(FirebaseAnalyticsService).setFirebaseTagueoError(event, null, null, undefined, {
      origin,
      error_descripcion,
      codigo_error: origin && ERROR_CODE,
    });
  }
  return {
    picture,
    heading,
    lines: [text, showErrorCode && `Error: ${ERROR_CODE}`].map((line) => line || null),
    buttons:
      type === ErrorPageTypes.ERROR_CUENTA
        ? { Reintentar: home, 'Ir a soporte WhatsApp': () => links.open(SUPPORT_CHAT_LINK) }
        : { 'Volver al inicio': home },
  };
}
