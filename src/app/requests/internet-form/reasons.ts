import { RequestReason } from '../request-records.service';

const ALL: readonly RequestReason[] = [
  { motiveid: '32', motivo: 'No puedo pagar mi servicio' },
  { motiveid: '33', motivo: 'Incrementaron mi tarifa' },
  { motiveid: '34', motivo: 'Tengo cobros adicionales en mi recibo' },
  { motiveid: '35', motivo: 'Cambio de operador por mejores ofertas' },
  { motiveid: '36', motivo: 'Tengo problemas de calidad en mi servicio' },
  { motiveid: '37', motivo: 'Me voy de viaje' },
  { motiveid: '38', motivo: 'Me mudo a otro domicilio' },
  { motiveid: '39', motivo: 'No solicité el servicio' },
  { motiveid: '40', motivo: 'El titular del servicio falleció' },
  { motiveid: '41', motivo: 'Quiero pagar menos' },
  { motiveid: '42', motivo: 'Me brindaron mala información' },
  { motiveid: '43', motivo: 'Recibí mala atención del asesor' },
  { motiveid: '44', motivo: 'No deseo indicar' },
];
/** Only the newer back office takes these, and only with a cancellation. */
const OF_CANCELLATIONS = ['35', '39', '41', '42', '43'];

export function requestReasons(isQost: boolean, isSuspension: boolean): readonly RequestReason[] {
  if (isQost && !isSuspension) return ALL;
  const reasons = ALL.filter(({ motiveid }) => !OF_CANCELLATIONS.includes(motiveid));
  if (isQost) return reasons;
  const quality = 'Problemas de calidad en mi servicio';
  return reasons.map((one) => (one.motiveid === '36' ? { ...one, motivo: quality } : one));
}
