import { OptionsSelectItem } from '../shared/select/options-select.component';
import { RequestReason } from './request-records.service';

/** Reasons for a request, with the numbers that the operator knows. */
export const COMMON_REASONS: readonly OptionsSelectItem[] = [
  { id: '45', label: 'Económico' },
  { id: '46', label: 'Solicitud del cliente' },
  { id: '44', label: 'No deseo indicar' },
];

export const asReason = ({ id, label }: OptionsSelectItem): RequestReason => ({
  motiveid: id,
  motivo: label,
});
