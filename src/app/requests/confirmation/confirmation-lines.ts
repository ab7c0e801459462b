import { rowOf } from '../../core/row-of';
import type { FiledType } from '../request-kinds';
import { FiledRequest } from '../request-records.service';

export const IN_TWO_DAYS =
  'Te llegará un comunicado a tu correo en el plazo de <b>48&nbsp;horas</b>';

const copy = (records: string) => (line: string) =>
  `Hemos registrado la solicitud de ${records} para tu línea ${line}`;

/** Sentences that confirm a request without a summary. */
const FILED: Readonly<Record<FiledType, (line: string, addOn?: string) => string>> = {
  cancellation2: (line) => `Hemos <b>registrado</b> tu solicitud de baja de tu ${line}`,
  cancel_additional_service: (line, addOn = '') =>
    `Hemos registrado tu solicitud de baja de tu <b>${addOn}</b> de tu servicio ${line}`,
  temporal_suspension: copy('historial de suspensiones'),
  services_transfer: copy('historial de traslado de tus servicios'),
  robbery_suspensions: copy('historial de suspensión y bloqueo por robo'),
  chip_replacements: copy('historial de reposición de simcard'),
};

export function filedConfirmationLines({ type, service, addOn }: FiledRequest): string[] {
  const sentence = rowOf(FILED, type);
  return sentence ? [sentence(`<b>${service}</b>`, addOn), IN_TWO_DAYS] : [];
}
