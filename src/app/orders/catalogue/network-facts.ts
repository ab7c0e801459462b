import { minOfferPriority, ServiceAvailability } from './service-availability';

/** Network at an address, as the catalogue asks for it. */
export interface NetworkFacts {
  networkTechnology?: string;
  maxTheoricalSpeed?: string | number;
  broadbandConnection: string;
}

const PREFIXES: Readonly<Record<string, string>> = {
  landline: 'VOIC_',
  broadband: 'INT_',
  tv: 'TV_',
};

interface Reading {
  /** True to read only the offers with the lowest priority number, which are the best. */
  lowestOnly?: boolean;
  /** True to read no further offers once technology and speed are known. */
  stopsEarly?: boolean;
}

/** Reads the network at an address from the answer of the availability check. Fails without a list of offers. */
export function networkFacts(
  reply: ServiceAvailability | null | undefined,
  { lowestOnly = false, stopsEarly = false }: Reading,
): NetworkFacts {
  if (!reply?.offers) throw new Error('Nothing says what the address can have.');
  const lowest = minOfferPriority(reply);
  const facts: NetworkFacts = { broadbandConnection: '' };
  const connections: string[] = [];
  for (const { priority, services } of reply.offers) {
    if (lowestOnly && Number(priority) !== lowest) continue;
    if (stopsEarly && facts.networkTechnology && facts.maxTheoricalSpeed) break;
    for (const service of services ?? []) {
      facts.networkTechnology = service.networkAccessTechnology || facts.networkTechnology;
      facts.maxTheoricalSpeed = service.maxSpeed?.dlDataRate || facts.maxTheoricalSpeed;
      connections.push((PREFIXES[service['@type']] ?? '') + service.serviceTechnology);
    }
  }
  return { ...facts, broadbandConnection: connections.join(';') };
}
