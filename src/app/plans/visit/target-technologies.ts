import { SelectedProduct, SubProduct } from '../../core/products/product-records';
import { minOfferPriority, ServiceAvailability } from '../../orders/catalogue/service-availability';
import { Characteristic, WorkBlock } from '../../orders/work-order/work-order';

export interface NewPlan {
  components?: readonly string[];
  gradeType?: string;
  moreDetails?: { internetTechnology?: string };
}

const KINDS = [
  { kind: 'landline', block: 'VOZ', type: 'landline' },
  { kind: 'broadband', block: 'BAF', type: 'broadband' },
  { kind: 'cableTv', block: 'TV', type: 'tv' },
] as const;
type Kind = (typeof KINDS)[number]['kind'];

interface Technologies {
  network?: string | null;
  service?: string | null;
}

const pairs = ({ network, service }: Technologies): Characteristic[] => [
  { name: 'NETWORK_TECHNOLOGY', value: network },
  { name: 'SERVICE_TECHNOLOGY', value: service },
];

const blocks = (of: (kind: Kind) => Technologies[]): WorkBlock[] =>
  KINDS.map(({ kind, block }) => ({
    involvement: block,
    characteristics: of(kind).flatMap(pairs),
  }));

/** Technologies for a move to fibre with the same plan: only the internet changes. */
export const technologiesOfFibreMove = ({ subProducts = [] }: SelectedProduct): WorkBlock[] =>
  blocks((kind) =>
    subProducts
      .filter(({ productType }) => productType === kind)
      .map(({ accessNetworkTechnology: network, serviceTechnology: service }) =>
        kind === 'broadband' ? { network: 'FTTH', service: 'GPON' } : { network, service },
      ),
  );

/** Technologies for each service of a new plan, by what is available at the address. */
export function technologiesOfPlan(
  plan: NewPlan,
  { subProducts = [] }: SelectedProduct,
  availability: ServiceAvailability | null | undefined,
): WorkBlock[] {
  const components = plan.components ?? [];
  if (!components.length) return blocks(() => []);
  const technology = plan.moreDetails?.internetTechnology;
  const available = bestTechnologies(availability);

  return blocks((kind) => {
    const { network, service } = available(kind);
    const result = {
      service:
        plan.gradeType === 'DOWN'
          ? serviceOfSmallerPlan(kind, { network, service }, technology, subProducts)
          : service,
    };
    const now = subProducts.find(({ productType }) => productType === kind);
    const networks = {
      landline: technology || (now ? now.accessNetworkTechnology : network),
      broadband: technology,
      cableTv: technology || network,
    };
    return components
      .filter((component) => component === kind)
      .map(() => ({ ...result, network: networks[kind] }));
  });
}

/** Technologies of the best offer for the address. Fails when there is none. */
function bestTechnologies(availability: ServiceAvailability | null | undefined) {
  const lowest = availability && minOfferPriority(availability);
  const best = availability?.offers.find(({ priority }) => Number(priority) === lowest);
  if (!best) throw new Error('Nothing is available at the address.');
  return (kind: Kind) => {
    const type = KINDS.find((entry) => entry.kind === kind)?.type;
    const service = best.services?.find((entry) => entry['@type'] === type);
    return {
      network: service?.networkAccessTechnology || null,
      service: service?.serviceTechnology || null,
    };
  };
}

/** With a smaller plan the home keeps its equipment where possible. */
function serviceOfSmallerPlan(
  kind: Kind,
  { network, service }: Technologies,
  technology: string | undefined,
  subProducts: readonly SubProduct[],
): string | null | undefined {
  const isNetwork = (other: string | undefined) => (other ?? null) === network;
  if (isNetwork(subProducts[0]?.accessNetworkTechnology) || isNetwork(technology)) return service;
  const held = subProducts.find(({ productType }) => productType === kind);
  if (held) return held.serviceTechnology;
  if (kind === 'cableTv') return service;
  return kind === 'landline' ? 'VOIP' : technology === 'HFC' ? 'DOCSIS' : 'GPON';
}
