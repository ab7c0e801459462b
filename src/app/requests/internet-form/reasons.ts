import { OptionsSelectItem } from '../../shared/select/options-select.component';

const ALL: readonly OptionsSelectItem[] = [
  { id: '32', label: 'No puedo pagar mi servicio' },
  { id: '33', label: 'Incrementaron mi tarifa' },
  { id: '34', label: 'Tengo cobros adicionales en mi recibo' },
  { id: '35', label: 'Cambio de operador por mejores ofertas' },
  { id: '36', label: 'Tengo problemas de calidad en mi servicio' },
  { id: '37', label: 'Me voy de viaje' },
  { id: '38', label: 'Me mudo a otro domicilio' },
  { id: '39', label: 'No solicité el servicio' },
  { id: '40', label: 'El titular del servicio falleció' },
  { id: '41', label: 'Quiero pagar menos' },
  { id: '42', label: 'Me brindaron mala información' },
  { id: '43', label: 'Recibí mala atención del asesor' },
  { id: '44', label: 'No deseo indicar' },
];
/** Numbers of reasons that only the newer back office takes, and only with a cancellation. */
const OF_CANCELLATIONS = ['35', '39', '41', '42', '43'];

export function requestReasons(
  isQost: boolean,
  isSuspension: boolean,
): readonly OptionsSelectItem[] {
  if (isQost && !isSuspension) return ALL;
  const reasons = ALL.filter(({ id }) => !OF_CANCELLATIONS.includes(id));
  if (isQost) return reasons;
  const quality = 'Problemas de calidad en mi servicio';
  return reasons.map((reason) => (reason.id === '36' ? { ...reason, label: quality } : reason));
}
