import { formatDate } from '../../core/date-formats';
import { LmaDetailPlan } from '../lma-records';

type Amount = number | string | undefined;

export const isUnlimited = (amount: Amount) => String(amount) === '-1';
export const isMissing = (amount: Amount) => amount === undefined || amount === '';

/** Data of a plan in words: "20GB Datos libres, 8GB Datos internacionales.", without missing amounts. */
export function dataText({ freeData, interData }: LmaDetailPlan): string {
  const free = isUnlimited(freeData) ? 'Ilimitados' : `${freeData}GB`;
  return [
    isMissing(freeData) ? '' : `${free} Datos libres`,
    isMissing(interData) ? '' : `${interData}GB Datos internacionales.`,
  ]
    .filter(Boolean)
    .join(', ');
}

/** Day of the renewal in words: "05 de marzo" for "05/03/24" or "5/3/24"; empty when the text is not a date. */
export function renewalText(renovationDay = ''): string {
  const [day, month, year] = renovationDay.split('/').map(Number);
  const date = new Date(2000 + year, month - 1, day);
  return date.getDate() === day && date.getMonth() === month - 1
    ? `${formatDate(date, 'DD')} de ${formatDate(date, 'MMMM')}`
    : '';
}
