import { SelectedProduct, SubProduct } from '../../core/products/product-records';
import { cleanPlaceholderText } from '../../core/texts';
import { GeographicAddressRequest } from '../sale-requests';
import { FoundAddress, SiteAddress } from '../site-address';
import { PreSaleProfile } from './profiles';

/** Looks up the address of a site. In the `cleaned` fields a placeholder such as "NA" becomes empty. */
export function addressRequest(
  address: SiteAddress,
  cleaned: readonly (keyof FoundAddress)[],
): GeographicAddressRequest {
  const text = (field: keyof SiteAddress) => {
    const value = address[field] as string | undefined;
    return cleaned.includes(field) ? cleanPlaceholderText(value) : (value ?? '');
  };
  return {
    validAddresses: [
      {
        address: '',
        streetNr: text('streetNr'),
        streetName: text('streetName'),
        streetType: text('streetType'),
        stateOrProvinceCode: text('stateOrProvince'),
        country: address.country,
        coordinates: { latitude: '', longitude: '' },
        neighborhoodCode: text('neighborhoodCode'),
        cityCode: text('cityCode'),
        housingComplexType: text('housingComplexType'),
        housingComplex: text('housingComplex'),
        regionCode: text('regionCode'),
        block: text('block'),
        lot: text('lot'),
        neighborhood: text('neighborhood'),
        floor: text('floor'),
        apartment: text('apartment'),
      },
    ],
  };
}

const SERVICE_TYPES: Readonly<Record<string, string>> = {
  landline: 'landline',
  cableTv: 'tv',
  broadband: 'broadband',
};

/** A service that the customer has already. */
function currentService(service: SubProduct, hasPhoneNumber: boolean) {
  const type = SERVICE_TYPES[service.productType];
  if (!type) return [];
  return [
    {
      '@type': type,
      networkAccessTechnology: service.accessNetworkTechnology,
      serviceTechnology: service.serviceTechnology,
      ...(hasPhoneNumber && type === 'landline' && { phoneNumber: '' }),
      accessId: service.accessAccesID,
      allocationId: '',
      description: '',
    },
  ];
}

interface AvailabilityQuestion {
  profile: PreSaleProfile;
  product: SelectedProduct;
  salesID?: string;
  date: Date;
  address: SiteAddress;
  townCenterType?: string;
  addressID?: string;
}

export type ServiceAvailabilityRequest = ReturnType<typeof availabilityRequest>;

/** Asks which services the address can have, and names the services that the home has now. */
export function availabilityRequest(question: AvailabilityQuestion) {
  const { profile, product, salesID, date, address, townCenterType, addressID } = question;
  const { availabilityFields, hasPhoneNumber = false, isValidated } = profile;
  const nilOrderId = isValidated ? undefined : product.nilOrderId;
  return {
    order: availabilityFields.includes('emptyOrder') ? '' : salesID,
    date: date.toISOString(),
    indicatorType: 1,
    operationType: 'MODIFY',
    address,
    currentServices: (product.subProducts ?? []).flatMap((service) =>
      currentService(service, hasPhoneNumber),
    ),
    ...(availabilityFields.includes('siteDescription') && { siteDescription: townCenterType }),
    ...(availabilityFields.includes('siteId') &&
      (nilOrderId
        ? {
            serviceCharacteristic: {
              id: '',
              name: 'NIL_ORDER_ID',
              valueType: 'string',
              value: nilOrderId,
            },
          }
        : { siteId: addressID })),
  };
}
