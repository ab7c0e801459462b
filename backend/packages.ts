import type { Balance } from './customer.ts';

// Add-on package, as the catalogue sells it.

interface Package {
  paqueteId: string;
  name: string;
  periodDuration: string;
  /** Price in soles. */
  amount: number;
  category: { categoryId: 'bundle' | 'data' | 'voice' | 'sms' }[];
}

const data = [{ categoryId: 'data' as const }];

const everywhere: Package[] = [
  {
    paqueteId: 'PAQ-1000001',
    name: '1 GB para hoy',
    periodDuration: 'Vigencia: 1 día',
    amount: 3,
    category: data,
  },
  {
    paqueteId: 'PAQ-1000002',
    name: '3 GB + redes sociales ilimitadas',
    periodDuration: 'Vigencia: 7 días',
    amount: 10,
    category: data,
  },
  {
    paqueteId: 'PAQ-4193167',
    name: 'Roaming América 2 GB',
    periodDuration: 'Vigencia: 10 días',
    amount: 45.9,
    category: data,
  },
  {
    paqueteId: 'PAQ-4193177',
    name: 'Roaming Europa 2 GB',
    periodDuration: 'Vigencia: 10 días',
    amount: 79.9,
    category: data,
  },
  {
    paqueteId: 'PAQ-4193187',
    name: 'Roaming Resto del mundo 1 GB',
    periodDuration: 'Vigencia: 10 días',
    amount: 99.9,
    category: data,
  },
];

/** Packages by the way of paying. The category for messages is empty: no package has messages alone. */
export const packages: Record<'prepaid' | 'postpaid', Package[]> = {
  postpaid: everywhere,
  prepaid: [
    ...everywhere,
    {
      paqueteId: 'PAQ-1000003',
      name: '2 GB + 60 minutos',
      periodDuration: 'Vigencia: 3 días',
      amount: 12.5,
      category: [{ categoryId: 'bundle' }, ...data],
    },
    {
      paqueteId: 'PAQ-1000004',
      name: 'Llamadas ilimitadas',
      periodDuration: 'Vigencia: 1 día',
      amount: 2,
      category: [{ categoryId: 'voice' }],
    },
  ],
};

export const packageTypes = [
  ['Mixtos', 'bundle'],
  ['Datos', 'data'],
  ['Llamadas', 'voice'],
  ['SMS', 'sms'],
].map(([ptype, pcategoryId], i) => ({
  ptype,
  porder: String(i + 1),
  pstate: 'true',
  pid: i + 1,
  pcategoryId,
}));

const numberIn = (text: string, pattern: RegExp) => Number(pattern.exec(text)?.[1] ?? 0);

/** What a package or a bonus brings, by the words of its name. `unit` is in MB or minutes; 0 is unlimited. */
const CONTENTS = [
  { words: /(\d+) GB/, type: 'data', unit: 1024 },
  { words: /(\d+) minutos/, type: 'voice', unit: 1 },
  { words: /redes sociales/, type: 'app', unit: 0 },
  { words: /Llamadas/, type: 'voice', unit: 0 },
] as const;

/** Allowances that a package or a bonus adds to a line. `duration` is a text such as "Vigencia: 7 días". */
export const contentsOf = (group: Balance['group'], name: string, duration: string): Balance[] =>
  CONTENTS.filter(({ words }) => words.test(name)).map(({ words, type, unit }) => ({
    group,
    name,
    type,
    category: unit ? 'Limitado' : 'Ilimitado',
    maxValue: unit * numberIn(name, words),
    consumptionValue: 0,
    consumptionPercentage: 100,
    durationTime: numberIn(duration, /(\d+) día/),
  }));
