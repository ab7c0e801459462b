import { Campaign } from '../../plans/home/campaigns';
import { storeCardsOf } from './store-cards';

const SERVICE = ['Migra', 'ChannelBlock', 'Equipment', 'Multidestino', 'Streaming'];
const widgets = (...names: string[]) =>
  names.map((name) => {
    const isService = SERVICE.some((service) => name.startsWith(service));
    return { name: `${isService ? 'Service' : ''}${name}Component` };
  });

it.each<{
  case: string;
  kind: number;
  lines?: number;
  on: string[];
  campaigns?: Campaign[];
  names: string;
}>([
  {
    case: 'a bundle',
    kind: 1,
    lines: 2,
    on: ['Caeq', 'Equipment', 'MigraPlan'],
    campaigns: ['internetSpeed'],
    names:
      'Renovar mi equipo, Punto adicional y repetidores, Cambiar mi plan, Aumenta tu Velocidad, Paquetes',
  },
  { case: 'a bundle without a line', kind: 1, on: ['ChannelBlock'], names: 'Bloques de canales' },
  {
    case: 'a home on cable',
    kind: 4,
    on: ['MigraPlan', 'MultidestinoPlan'],
    campaigns: ['completaTV', 'fibra'],
    names: 'Migra a Fibra, Cambiar mi plan, Planes Multidestino, Agrega Televisión',
  },
  {
    case: 'a prepaid line',
    kind: 11,
    on: ['PayAmountPackage', 'MigraPlan'],
    names: 'Paquetes, Mejora tu plan',
  },
  { case: 'a line of a bundle', kind: 12, on: [], names: '' },
  { case: 'what the app does not know', kind: 9, on: ['New'], names: '' },
])('the store shows the cards for $case', ({ kind, lines = 0, on, campaigns = [], names }) => {
  const phonesList = Array.from({ length: lines }, () => ({ productID: 12 }) as never);
  const cards = storeCardsOf({ productID: kind, phonesList }, widgets(...on), (campaign) =>
    campaigns.includes(campaign),
  );
  expect(cards.map(({ name }) => name).join(', ')).toBe(names);
});
