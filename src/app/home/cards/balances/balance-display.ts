import { ProductTypes } from '../../../core/products/product-types';

/** One allowance of a line, as the back end returns it. */
export interface BalanceEntry {
  group: string;
  name: string;
  /** "data" in MB, "voice" in minutes, "sms" in messages, or another type. */
  type: string;
  category: string;
  maxValue: number;
  consumptionValue: number;
  consumptionPercentage: number;
  /** Days until it expires. */
  durationTime: number;
}

/** What a card shows of it. */
export interface BalanceDisplay {
  name: string;
  label: 'Te quedan' | 'Ilimitado';
  /** In the middle of the gauge, and below. */
  typeBalance: string;
  maxUnitBalance: string;
  /** The used share of the half ring, in degrees; nothing: the whole ring is full. */
  consumed: number | null;
  barColor: string;
  expirationDate: string;
}

const MB_PER_GB = 1024;
const UNLIMITED = 'Ilimitado';
const WITHOUT_ANGLE = [
  'Whatsapp Internacional',
  'Apps',
  'Llamadas',
  'SMS',
  'Whatsapp',
  'Llamadas PERU, USA, CANADA',
  'Datos',
];

/** The cards in their order: limited allowances first. */
export function displayBalances(entries: BalanceEntry[], productID: number): BalanceDisplay[] {
  return entries
    .filter(isKnown)
    .map((entry) => ({ entry, card: display(entry, productID) }))
    .sort(
      (one, other) =>
        other.entry.category.localeCompare(one.entry.category) ||
        one.card.maxUnitBalance.localeCompare(other.card.maxUnitBalance),
    )
    .map(({ card }) => card);
}

const isNumber = (value: unknown) => /\d/.test(String(value));

/** What is left of an allowance cannot be told without its figures. */
function isKnown({ name, category, maxValue, consumptionValue }: Partial<BalanceEntry>): boolean {
  const hasFigures = isNumber(maxValue) && isNumber(consumptionValue);
  return !!name && !!category && (category === UNLIMITED || hasFigures);
}

function display(entry: BalanceEntry, productID: number): BalanceDisplay {
  const { name, type, category, maxValue, consumptionValue } = entry;
  const isFree = category === UNLIMITED || type === 'voice' || type === 'sms';
  return {
    name,
    label: isFree ? UNLIMITED : 'Te quedan',
    typeBalance: category === 'Limitado' ? left(entry) : 'ilimitado',
    maxUnitBalance: type === 'data' && category !== UNLIMITED ? allowance(maxValue) : UNLIMITED,
    consumed:
      WITHOUT_ANGLE.includes(name) || !maxValue ? null : (consumptionValue * 180) / maxValue,
    barColor: barColor(entry),
    expirationDate: isExpiring(entry, productID) ? expiration(entry.durationTime) : '',
  };
}

function allowance(megabytes: number): string {
  if (megabytes < MB_PER_GB) return `de ${megabytes} MB`;
  const gigabytes = megabytes / MB_PER_GB;
  return `de ${Number.isInteger(gigabytes) ? gigabytes : rounded(gigabytes)} GB`;
}

function left({ type, maxValue, consumptionValue }: BalanceEntry): string {
  const rest = maxValue - consumptionValue;
  if (type === 'voice') return `${rest} MIN`;
  if (type === 'sms') return `${rest} SMS`;
  if (type !== 'data') return '';
  if (rest < MB_PER_GB) return `${Number.isInteger(rest) ? rest : rest.toFixed(1)} MB`;
  const gigabytes = rest / MB_PER_GB;
  // cut, never rounded up: nobody has more than is left
  const shown = firstDecimal(gigabytes) ? Math.floor(gigabytes * 10) / 10 : Math.round(gigabytes);
  return `${shown} GB`;
}

const firstDecimal = (value: number) => Math.floor(value * 10) % 10;
const rounded = (value: number) => (firstDecimal(value) ? value.toFixed(1) : Math.round(value));

/** By what is left, in percent. */
function barColor({ category, consumptionPercentage: percentage }: BalanceEntry): string {
  if (category === UNLIMITED) return 'var(--mz-brand)';
  if (percentage === 0) return 'var(--mz-line)';
  if (percentage < 10) return 'var(--mz-red)';
  return percentage <= 25 ? 'var(--mz-orange)' : 'var(--mz-brand-2)';
}

function isExpiring(entry: BalanceEntry, productID: number): boolean {
  if (!isNumber(entry.durationTime)) return false;
  if (entry.group !== 'Plan') return ['General', 'Paquete', 'Bono'].includes(entry.group);
  const isThere = entry.maxValue > entry.consumptionValue || entry.category === UNLIMITED;
  return productID === ProductTypes.RODIVED && isThere;
}

function expiration(days: number): string {
  return days >= 1 ? `Vence en ${days} día${days > 1 ? 's' : ''}` : 'Vence hoy';
}
