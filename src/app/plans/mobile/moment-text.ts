import { inLima } from '../../core/dates';

const two = (part: number) => String(part).padStart(2, '0');
const dayOf = (date: Date) => `${two(date.getDate())}/${two(date.getMonth() + 1)}`;

/** Time of an order, as plan changes write it: "05/06/26 03:07 PM". */
export function orderMoment(date = inLima()): string {
  const hours = date.getHours();
  const time = `${two(hours % 12 || 12)}:${two(date.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`;
  return `${dayOf(date)}/${two(date.getFullYear() % 100)} ${time}`;
}

/** Time of a sale, as stoppers write it: "05/06/2026 15:07". */
export function saleMoment(creationDate: string): string {
  const date = inLima(new Date(creationDate));
  return `${dayOf(date)}/${date.getFullYear()} ${two(date.getHours())}:${two(date.getMinutes())}`;
}
