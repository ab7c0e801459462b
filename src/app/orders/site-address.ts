/** Where a home service is installed, as the operator's back ends write it. */
export interface SiteAddress {
  streetType?: string;
  streetName?: string;
  streetNr?: string;
  streetSufix?: string;
  postCode?: string;
  /** The block of houses ("Manzana"). */
  block?: string;
  lot?: string;
  floor?: string;
  apartment?: string;
  housingComplexType?: string;
  housingComplex?: string;
  /** "blk" for one of several buildings. */
  buildingType?: string;
  buildingName?: string;
  city?: string;
  cityCode?: string;
  stateOrProvince?: string;
  region?: string;
  regionCode?: string;
  district?: string;
  neighborhood?: string;
  neighborhoodCode?: string;
  /** Six digits: department, province, district. */
  areaCode?: string;
  areaType?: string;
  country?: string;
  coordinates?: { latitude?: string; longitude?: string };
  townCenterType?: string;
  townCenterName?: string;
  townCenterCode?: string;
  urbanization?: string;
  isDangerous?: unknown;
  addressFormat?: string;
  timeZone?: string;
  comments?: string;
  isValid?: unknown;
}

/** One of the addresses that the search for an address finds. */
export interface FoundAddress extends SiteAddress {
  addressId?: string;
  /** Address that the customer reads, its parts joined by " - ". */
  address?: string;
}

export interface Site {
  sites: { address: SiteAddress };
}
