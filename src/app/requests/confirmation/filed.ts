import { inject } from '@angular/core';
import { rowOf } from '../../core/row-of';
import { RouteParameters } from '../../shared/result/result-route';
import { Result } from '../../shared/result/result.page';
import { summaryKind } from '../kinds/summary-kinds';
import { RequestAnalyticsService } from '../request-analytics.service';
import { LineFormType, OfferedAddOnType, requestKind } from '../request-kinds';
import { FiledRequest, RequestRecordsService } from '../request-records.service';
import { closeRequest } from './close-request';
import { filedConfirmationLines } from './confirmation-lines';

const picture = 'assets/icon/svg/suspension/success_process.svg';
const heading = 'Tu solicitud se envió con éxito';

/** Confirms a suspension or a cancellation of a service with internet. */
export function internetRequestFiled({ uniqueCode }: RouteParameters): Result {
  const analytics = inject(RequestAnalyticsService);
  const request = inject(RequestRecordsService).filed.current?.summary;
  const kind = request && summaryKind(request);
  if (request) kind?.events.confirmed?.(request, analytics, uniqueCode);
  return {
    header: { title: 'Confirmación', control: 'none' },
    picture,
    heading,
    lines: request && kind?.confirmation(request),
    attentionCode: uniqueCode,
    note:
      kind && `Recuerda que tu ${kind.name} demora unos minutos en mostrarse en tus solicitudes`,
    buttons: { 'Volver a mi línea': closeRequest() },
  };
}

/** Label of the page's view, and category of the tap that closes it. */
const EVENTS: Readonly<
  Record<Exclude<LineFormType, OfferedAddOnType>, readonly [view: string, end: string]>
> = {
  suspension2: ['SUSP - Paso 3', 'Suspension nuevo'],
  cancellation2: ['Baja nuevo - Paso 2', 'Baja nuevo - Paso 2'],
  temporal_suspension: ['historico suspensiones confirmacion', 'temporal_suspension'],
  services_transfer: ['detalle historico traslados - confirmacion', 'services_transfer'],
  robbery_suspensions: ['historico corte confirmacion', 'robbery_suspensions'],
  chip_replacements: ['historico repo sim confirmacion', 'chip_replacements'],
  cancel_additional_service: ['cancelar sva - confirmacion', ''],
};

/** Confirms a request from the form for lines. */
export function lineRequestFiled({ type, uniqueCode: dimension16 }: RouteParameters): Result {
  const analytics = inject(RequestAnalyticsService);
  const [view = '', end] = rowOf(EVENTS, type) ?? [];
  const kind = requestKind(type);
  const isCancellation = type === 'cancellation2';
  analytics.push('pageview', 'view', view, { dimension16 });
  if (isCancellation)
    analytics.log('view_paso5_confirmacion_bajas', { codigo_pedido: dimension16 });
  return {
    header: { title: kind?.copyOf ? kind.title : 'Confirmación', control: 'none' },
    picture,
    heading: isCancellation ? 'Registramos tu solicitud' : heading,
    lines: linesFor(type, inject(RequestRecordsService).filed.current),
    attentionCode: dimension16,
    buttons: {
      'Volver al inicio': closeRequest(() => {
        if (end) analytics.push(end, 'click', 'Volver a mi linea', { dimension16 });
      }),
    },
  };
}

function linesFor(type: string, request: FiledRequest | null): string[] {
  if (request?.type !== type) return [];
  const { summary } = request;
  return summary ? summaryKind(summary).confirmation(summary) : filedConfirmationLines(request);
}
