import { ProductTypes } from '../../../core/products/product-types';

/** Allowance of a line, as the back end returns it. */
export interface BalanceEntry {
  group: string;
  name: string;
  /** Kind of allowance: "data" in MB, "voice" in minutes, "sms" in messages, or another. */
  type: string;
  category: string;
  maxValue: number;
  consumptionValue: number;
  /** Percentage that is left, despite the name. */
  consumptionPercentage: number;
  /** Days until the allowance expires. */
  durationTime: number;
}

/** Texts and figures of an allowance on its card. */
export interface BalanceDisplay {
  name: string;
  label: 'Te quedan' | 'Ilimitado';
  /** Amount that is left, in the middle of the gauge, and the full amount below. */
  typeBalance: string;
  maxUnitBalance: string;
  /** Used share of the half ring, in degrees; null fills the whole ring. */
  consumed: number | null;
  barColor: string;
  expirationDate: string;
}

const MB_PER_GB = 1024;
const UNLIMITED = 'Ilimitado';
/** Units of the allowances that are counted; data have their own. */
const UNITS: Readonly<Record<string, string | undefined>> = { voice: 'MIN', sms: 'SMS' };
const WITHOUT_ANGLE = [
  'Whatsapp Internacional',
  'Apps',
  'Llamadas',
  'SMS',
  'Whatsapp',
  'Llamadas PERU, USA, CANADA',
  'Datos',
];

/** Cards of the allowances in their order: the limited ones first. */
export function displayBalances(entries: BalanceEntry[], productID: number): BalanceDisplay[] {
  return entries
    .filter(isKnown)
    .map((entry) => ({ entry, card: display(entry, productID) }))
    .sort(
      (one, other) =>
        other.entry.category.localeCompare(one.entry.category) ||
        dataOrder(one).localeCompare(dataOrder(other)),
    )
    .map(({ card }) => card);
}

/** Data come in the order of their text, and before all else. */
const dataOrder = ({ entry, card }: { entry: BalanceEntry; card: BalanceDisplay }) =>
  entry.type === 'data' ? card.maxUnitBalance : UNLIMITED;

const isNumber = (value: unknown) => /\d/.test(String(value));

/** True when the allowance can be shown: unless it is unlimited, it needs its figures. */
function isKnown({ name, category, maxValue, consumptionValue }: Partial<BalanceEntry>): boolean {
  const hasFigures = isNumber(maxValue) && isNumber(consumptionValue);
  return !!name && !!category && (category === UNLIMITED || hasFigures);
}

function display(entry: BalanceEntry, productID: number): BalanceDisplay {
  const { name, category, maxValue, consumptionValue } = entry;
  return {
    name,
    label: category === UNLIMITED ? UNLIMITED : 'Te quedan',
    typeBalance: category === 'Limitado' ? left(entry) : 'ilimitado',
    maxUnitBalance: allowance(entry),
    consumed:
      WITHOUT_ANGLE.includes(name) || !maxValue ? null : (consumptionValue * 180) / maxValue,
    barColor: barColor(entry),
    expirationDate: isExpiring(entry, productID) ? expiration(entry.durationTime) : '',
  };
}

function allowance({ type, category, maxValue }: BalanceEntry): string {
  const unit = UNITS[type];
  if (category === UNLIMITED || (type !== 'data' && !unit)) return UNLIMITED;
  if (unit) return `de ${maxValue} ${unit}`;
  if (maxValue < MB_PER_GB) return `de ${maxValue} MB`;
  const gigabytes = maxValue / MB_PER_GB;
  return `de ${Number.isInteger(gigabytes) ? gigabytes : rounded(gigabytes)} GB`;
}

function left({ type, maxValue, consumptionValue }: BalanceEntry): string {
  const rest = maxValue - consumptionValue;
  const unit = UNITS[type];
  if (unit) return `${rest} ${unit}`;
  if (type !== 'data') return '';
  if (rest < MB_PER_GB) return `${Number.isInteger(rest) ? rest : rest.toFixed(1)} MB`;
  const gigabytes = rest / MB_PER_GB;
  // rounded down: nobody should read more than is left
  const shown = firstDecimal(gigabytes) ? Math.floor(gigabytes * 10) / 10 : Math.round(gigabytes);
  return `${shown} GB`;
}

const firstDecimal = (value: number) => Math.floor(value * 10) % 10;
const rounded = (value: number) => (firstDecimal(value) ? value.toFixed(1) : Math.round(value));

/** Colour of the gauge, by the percentage that is left. */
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
