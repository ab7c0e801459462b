/** What an address can get, as the back end for availability answers. */
export interface ServiceAvailability {
  offers: {
    priority: number;
    services?: {
      '@type': string;
      serviceTechnology: string;
      networkAccessTechnology?: string;
      maxSpeed?: { dlDataRate?: string | number };
    }[];
  }[];
}

const PREFIXES: Readonly<Record<string, string>> = {
  landline: 'VOIC_',
  broadband: 'INT_',
  tv: 'TV_',
};

/** The best offers are those of the smallest priority. Fails when the answer names none. */
export const minOfferPriority = ({ offers }: ServiceAvailability) =>
  Math.min(...offers.map(({ priority }) => priority));

/** The offers of one priority, as the offer catalogue wants to be told of them. */
export function buildBroadbandConnection({ offers }: ServiceAvailability, priority: number) {
  const services = offers
    .filter((offer) => offer.priority === priority)
    .flatMap((offer) => offer.services ?? []);
  return {
    broadbandConnection: services
      .map((service) => (PREFIXES[service['@type']] ?? '') + service.serviceTechnology)
      .join(';'),
    networkTechnology: services.findLast((service) => service.networkAccessTechnology)
      ?.networkAccessTechnology,
    maxTheoricalSpeed: services.findLast((service) => service.maxSpeed?.dlDataRate)?.maxSpeed
      ?.dlDataRate,
  };
}
