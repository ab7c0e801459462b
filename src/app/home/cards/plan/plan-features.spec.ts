import { Campaign } from '../../../plans/home/campaigns';
import { planFeatures, postpaidLines } from './plan-features';

interface Case {
  kind: number;
  members?: number[];
  decoders?: number;
  technology?: string;
  offered?: Campaign[];
  hasFiber?: boolean;
  speed?: number | null;
  shows: string[];
}

it.each<Case>([
  {
    kind: 2,
    decoders: 2,
    technology: 'FTTH',
    shows: ['Internet 200 Mbs', 'Telefonía Ilimitada', 'TV 2 Decos'],
  },
  { kind: 3, decoders: 1, shows: ['Telefonía Ilimitada', 'TV 1 Deco'] },
  { kind: 7, shows: [] },
  { kind: 14, speed: null, shows: ['Internet '] },
  { kind: 8, offered: ['completaBAF'], shows: ['TV 0 Deco', 'Agregar Internet'] },
  {
    kind: 6,
    offered: ['completaTV', 'completaBAF'],
    shows: ['Telefonía Ilimitada', 'Agregar TV', 'Agregar Internet'],
  },
  // a bundle shows its home service, and offers nothing more
  {
    kind: 1,
    members: [17],
    offered: ['completaTV'],
    shows: ['Internet 200 Mbs', 'Telefonía Ilimitada'],
  },
  {
    kind: 14,
    offered: ['completaTV'],
    technology: 'DSL',
    shows: ['Internet 200 Mbs', 'Agregar TV'],
  },
  {
    kind: 14,
    offered: ['completaTV'],
    technology: 'DSL',
    hasFiber: true,
    shows: ['Internet 200 Mbs'],
  },
  {
    kind: 14,
    offered: ['completaTV'],
    technology: 'HFC',
    hasFiber: true,
    shows: ['Internet 200 Mbs', 'Agregar TV'],
  },
])('kind $kind $members, offered $offered, fibre $hasFiber', (row) => {
  const {
    kind,
    members,
    decoders = 0,
    technology,
    offered = [],
    hasFiber = null,
    speed = 200,
    shows,
  } = row;
  const member = (productID: number) => ({
    productID,
    identifier: '',
    productName: '',
    status: 'active',
  });
  const product = {
    productID: kind,
    productInfo: members?.map(member),
    internetTechnology: technology,
    commercialInternetSpeed: speed ?? undefined,
  };
  const cards = planFeatures(product, decoders, (name) => offered.includes(name), hasFiber);
  expect(cards.map(({ subTitle, des }) => `${subTitle} ${des}`)).toEqual(shows);
});

it.each([
  [undefined, ''],
  [[1], 'Línea postpago'],
  [[1, 2, 3], '3 Líneas postpago'],
  [[], ''],
])('lines of the bundle: %j', (lines, text) => {
  expect(postpaidLines(lines)).toBe(text);
});
