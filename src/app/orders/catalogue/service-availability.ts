/** What an address can get, as the back end for availability answers. */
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

/** The best offers are those of the smallest priority. Fails when the answer names none. */
export const minOfferPriority = ({ offers }: ServiceAvailability) =>
  Math.min(...offers.map(({ priority }) => Number(priority)));
