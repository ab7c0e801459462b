import { BalanceEntry, displayBalances } from './balance-display';

const entry = (fields: Partial<BalanceEntry>): BalanceEntry => ({
  group: 'Plan',
  name: 'Datos Libres',
  type: 'data',
  category: 'Limitado',
  maxValue: 1024,
  consumptionValue: 0,
  consumptionPercentage: 50,
  durationTime: 1,
  ...fields,
});
const display = (fields: Partial<BalanceEntry>, kind = 9) =>
  displayBalances([entry(fields)], kind)[0];

it.each([
  { maxValue: 2048, consumptionValue: 0.5, left: '1.9 GB', of: 'de 2 GB' },
  { maxValue: 2100, consumptionValue: 0, left: '2 GB', of: 'de 2 GB' },
  { maxValue: 2560, consumptionValue: 0, left: '2.5 GB', of: 'de 2.5 GB' },
  { maxValue: 3050, consumptionValue: 0, left: '2.9 GB', of: 'de 3.0 GB' },
  { maxValue: 800, consumptionValue: 299.75, left: '500.3 MB', of: 'de 800 MB' },
])('never shows more data than is left: $left $of', ({ left, of, ...data }) => {
  expect(display(data)).toMatchObject({ typeBalance: left, maxUnitBalance: of });
});

it('calls only what has no limit unlimited, and shows the share that is used of the rest', () => {
  const some = { name: 'Paquete', maxValue: 250, consumptionValue: 100 };
  expect(display({ ...some, type: 'voice' })).toMatchObject({
    label: 'Te quedan',
    typeBalance: '150 MIN',
    maxUnitBalance: 'de 250 MIN',
    consumed: 72,
  });
  expect(display({ ...some, type: 'sms' })).toMatchObject({
    label: 'Te quedan',
    typeBalance: '150 SMS',
    maxUnitBalance: 'de 250 SMS',
  });
  expect(display({ type: 'voice', category: 'Ilimitado', maxValue: 0 })).toMatchObject({
    label: 'Ilimitado',
    typeBalance: 'ilimitado',
    maxUnitBalance: 'Ilimitado',
    consumed: null,
  });
});

it.each([
  { percentage: 0, color: 'var(--mz-line)' },
  { percentage: 9.9, color: 'var(--mz-red)' },
  { percentage: 25, color: 'var(--mz-orange)' },
  { percentage: 25.1, color: 'var(--mz-brand-2)' },
])('$percentage % left is $color', ({ percentage: consumptionPercentage, color: barColor }) => {
  expect(display({ consumptionPercentage }).barColor).toBe(barColor);
});

it.each([
  { group: 'Paquete', durationTime: 3, kind: 9, text: 'Vence en 3 días' },
  { group: 'Bono', durationTime: 1, kind: 9, text: 'Vence en 1 día' },
  { group: 'General', durationTime: 0, kind: 11, text: 'Vence hoy' },
  { group: 'Plan', durationTime: 3, kind: 9, text: '' },
  { group: 'Plan', durationTime: 3, kind: 10, text: 'Vence en 3 días' },
])('an allowance "$group" of product kind $kind says "$text"', ({ kind, text, ...fields }) => {
  expect(display(fields, kind).expirationDate).toBe(text);
});

it('shows limited data first, sorted by the text of the allowance', () => {
  const entries = [
    entry({ name: 'calls', type: 'voice', category: 'Ilimitado' }),
    entry({ name: 'minutes', type: 'voice', maxValue: 100 }),
    entry({ name: 'two', maxValue: 2048 }),
    entry({ name: 'ten', maxValue: 10_240 }),
  ];
  const names = displayBalances(entries, 9).map(({ name }) => name);
  expect(names).toEqual(['ten', 'two', 'minutes', 'calls']);
});

it('leaves out an allowance with missing fields, unless only its expiry is missing', () => {
  const missing = (field: keyof BalanceEntry) => ({ ...entry({}), [field]: null });
  const entries = (['category', 'name', 'maxValue', 'consumptionValue'] as const).map(missing);
  expect(displayBalances([...entries, missing('durationTime')], 10)).toMatchObject([
    { name: 'Datos Libres', expirationDate: '' },
  ]);
});
