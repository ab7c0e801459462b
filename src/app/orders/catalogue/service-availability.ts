/** Answer of the availability check: which services an address can have. */
export interface ServiceAvailability {
  /** Begins with "VRL" in the zone of the fibre partner. */
  id?: string;
  commercialAreaId?: string;
  commercialAreaDescription?: string;
  offers: {
    priority: number | string;
    services?: {
      '@type': string;
      serviceTechnology: string;
      networkAccessTechnology?: string;
      maxSpeed?: { dlDataRate?: string | number };
    }[];
  }[];
}

/** The best offers have the smallest priority. Fails when the answer has no list of offers. */
export const minOfferPriority = ({ offers }: ServiceAvailability) =>
  Math.min(...offers.map(({ priority }) => Number(priority)));
