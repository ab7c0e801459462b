import { SiteAddress } from '../site-address';

/** A service that the customer has already. */
export interface CurrentService {
  '@type': 'landline' | 'broadband' | 'tv';
  networkAccessTechnology?: string;
  serviceTechnology?: string;
  phoneNumber?: string;
  accessId?: string;
  allocationId: string;
  description: string;
}

/** Asks what an address can have. */
export interface ServiceAvailabilityRequest {
  order?: string;
  date: string;
  indicatorType: 1;
  operationType: 'MODIFY';
  address: SiteAddress;
  currentServices: CurrentService[];
  siteDescription?: string;
  serviceCharacteristic?: { id: string; name: string; valueType: string; value: string };
  siteId?: string;
}
