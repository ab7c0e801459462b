import { rowOf } from '../core/row-of';

const TITLES: Readonly<Record<string, string>> = {
  broadband: 'Internet',
  cableTv: 'TV',
  mobile: 'Móvil',
};

/** Title of pages that are about the stored service. */
export const serviceTitle = (service: string | null | undefined) =>
  rowOf(TITLES, service ?? '') ?? '';
