import { SelectedProduct, SubProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { Characteristic, WorkBlock } from './work-order';

type Held = Readonly<Record<string, unknown>>;
/** Names that the technician reads, each with the field that holds its value. */
type Fields = readonly (readonly [name: string, field: string])[];

const KINDS = ProductTypes;
const PRODUCT_OFFERS: Readonly<Record<number, string>> = {
  [KINDS.TRIO]: 'Voice+Internet+TV',
  [KINDS.DUO_TV_FIJO]: 'Voice+TV',
  [KINDS.DUO_INTERNET_FIJO]: 'Voice+Internet',
  [KINDS.DUO_TV_INTERNET]: 'TV+Internet',
  [KINDS.FIJO]: 'Voice',
  [KINDS.INTERNET_ROUTER]: 'Internet',
  [KINDS.TV]: 'TV',
};

/** Products without a telephone number are known by the number of their service. */
const BY_PUBLIC_ID: readonly number[] = [
  KINDS.INTERNET_KETU,
  KINDS.INTERNET_ROUTER,
  KINDS.DUO_TV_INTERNET,
];

const LANDLINE_BLOCKS: Fields = [
  ['BLOCK_MOBILE_CALLS', 'blockingServicesMobileCalls'],
  ['BLOCK_PREMIUM_CALLS', 'blockingServicesPremiumCalls'],
  ['BLOCK_CONTEST_CALLS', 'blockingServicesContestCalls'],
  ['NETWORK_BLOCK_LD_CALLS', 'blockingServicesNetworkLDCalls'],
  ['LD_OPERATOR', 'longDistanceLDOperator'],
];
const INTERNET_PLAN: Fields = [
  ['PLAN_INFO', 'internetPlanPlanBAF'],
  ['ACTUAL_DOWNLOAD_SPEED', 'internetPlanActualDownloadSpeed'],
  ['ACTUAL_UPLOAD_SPEED', 'internetPlanActualUploadSpeed'],
];
const REPEATER: Fields = [
  ['SB_DOWNLOAD_SPEED', 'speedBoostDownloadSpeed'],
  ['SB_UPLOAD_SPEED', 'speedBoostUploadSpeed'],
  ['SB_SERVICE_START_DATE', 'speedBoostStartDate'],
  ['SB_SERVICE_END_DATE', 'speedBoostEndDate'],
  ['TRADEMARK', 'sarvikWifiMake'],
  ['MODEL', 'sarvikWifiModel'],
  ['SAP_ID', 'sarvikWifiSAPID'],
  ['ACQUISITION_TYPE', 'sarvikWifiAcquisitionType'],
  ['SARVIK_WIFI_SERIAL_NUMBER', 'sarvikWifiSerialNumber'],
  ['MAC_ADDRESS', 'sarvikWifiMACAddress'],
  ['WARRANTY_START_DATE', 'sarvikWifiWarrantyStartDate'],
  ['WARRANTY_END_DATE', 'sarvikWifiWarrantyEndDate'],
  ['DESCRIPTION', 'sarvikWifiDescription'],
  ['SARVIK_WiFi_IDENTIFIER', 'sarvikWifiItemIdentifier'],
];
const CHANNELS: Fields = [
  ['SERVICE_START_DATE', 'startDate'],
  ['SERVICE_END_DATE', 'endDate'],
  ['MODALITY', 'tryAndBuyModality'],
];
const DECODER: Fields = [
  ['MODEL', 'modelSTB'],
  ['STB_IDENTIFIER', 'stbIdentifier'],
  ['ACQUISITION_TYPE', 'acquisitionTypeWLN'],
  ['SAP_ID', 'sapID'],
  ['STB_SERIAL_NUMBER', 'stbSerialNumber'],
  ['STB_TYPE', 'stbType'],
  ['WARRANTY_START_DATE', 'warrantyStartDate'],
  ['WARRANTY_END_DATE', 'warrantyEndDate'],
  ['DESCRIPTION', 'description'],
  ['SMART_CARD_SERIAL_NUMBER', 'smartCardSerialNumber'],
];
const ROUTER: Fields = [
  ['SERVICE_REFERENCE_ID', 'sharedEquipmentMainID'],
  ['EQUIPMENT_ID', 'id'],
  ['TRADEMARK', 'sharedEquipmentMainCPEEquipmentBrand'],
  ['MODEL', 'sharedEquipmentMainCPEModelo'],
  ['EQUIPMENT_TYPE', 'sharedEquipmentMainCPEEquipmentType'],
  ['EQUIPMENT_SUBTYPE', 'sharedEquipmentMainCPEEquipmentSubType'],
  ['SAP_ID', 'sharedEquipmentMainCPESAPID'],
  ['ACQUISITION_TYPE', 'sharedEquipmentMainCPEEquipmentAcquisitionType'],
  ['SERIAL_NUMBER', 'sharedEquipmentMainCPESerialNumber'],
  ['WARRANTY_START_DATE', 'sharedEquipmentMainCPEWarrantyStartDate'],
  ['WARRANTY_END_DATE', 'sharedEquipmentMainCPEWarrantyEndDate'],
  ['DESCRIPTION', 'sharedEquipmentMainCPEDescription'],
];

const asHeld = (held: Held | undefined, fields: Fields): Characteristic[] =>
  fields.map(([name, field]) => ({ name, value: held?.[field] }));
const orEmpty = (held: Held | undefined, fields: Fields): Characteristic[] =>
  fields.map(([name, field]) => ({ name, value: held?.[field] || '' }));

const NETWORKS: Readonly<Record<string, string>> = { Fiber: 'FTTH', dsl: 'ADSL' };
const network = ({ accessNetworkTechnology: technology }: SubProduct): Characteristic => ({
  name: 'NETWORK_TECHNOLOGY',
  value: technology && (NETWORKS[technology] ?? technology),
});

export type ServiceOf = (kind: string) => SubProduct | undefined;

/** Current services of a home. A service that the home lacks leaves its block empty. */
export function currentServices(product: SelectedProduct, service: ServiceOf): WorkBlock[] {
  const [landline, broadband, tv] = ['landline', 'broadband', 'cableTv'].map(service);
  const { name, description } = product.values ?? {};
  return [
    {
      involvement: 'CURRENT_OFFER',
      characteristics: [
        { name: 'NAME', value: name },
        { name: 'DESCRIPTION', value: description },
        { name: 'PRODUCT_OFFERS', value: PRODUCT_OFFERS[product.productID] ?? '' },
      ],
    },
    {
      involvement: 'CURRENT_VOZ',
      characteristics: landline ? currentLandline(product, landline) : [],
    },
    { involvement: 'CURRENT_BAF', characteristics: broadband ? currentInternet(broadband) : [] },
    { involvement: 'CURRENT_TV', characteristics: tv ? currentTv(tv) : [] },
    {
      involvement: 'CURRENT_EQUIPMENT',
      characteristics: asHeld(product.values as Held | undefined, ROUTER),
    },
  ];
}

function currentLandline(product: SelectedProduct, landline: SubProduct): Characteristic[] {
  const { productID, identifier, values } = product;
  return [
    {
      name: 'TELEPHONE',
      value: BY_PUBLIC_ID.includes(productID) ? values?.publicId : identifier,
    },
    { name: 'PORTABILITY', value: 'N' },
    { name: 'PRODUCT', value: landline.planProduct },
    network(landline),
    { name: 'ACCESSID', value: landline.accessAccesID },
    { name: 'SERVICE_TECHNOLOGY', value: landline.serviceTechnology },
    ...asHeld(landline.values, LANDLINE_BLOCKS),
  ];
}

const access = ({ accessAccesID, serviceTechnology }: SubProduct): Characteristic[] => [
  { name: 'ACCESSID', value: accessAccesID || '' },
  { name: 'SERVICE_TECHNOLOGY', value: serviceTechnology || '' },
];
const addOns = ({ addsSVANames = [] }: SubProduct): Characteristic[] =>
  addsSVANames.map(({ name }) => ({ name: 'SVA', value: name }));

const currentInternet = (broadband: SubProduct): Characteristic[] => [
  { name: 'SERVICEID', value: broadband.publicId },
  { name: 'PRODUCT', value: broadband.planProduct },
  ...orEmpty(broadband.values, INTERNET_PLAN),
  network(broadband),
  ...access(broadband),
  ...orEmpty(broadband.values, [
    ['MCAFEE_AMOUNT_OF_LICENSES', 'internetAddsMcAfeeNumberOfLicense'],
  ]),
  ...addOns(broadband),
  ...orEmpty(broadband.values, REPEATER),
];

const currentTv = (tv: SubProduct): Characteristic[] => [
  { name: 'SERVICEID', value: tv.publicId },
  { name: 'PRODUCT', value: tv.planProduct },
  { name: 'PLAN_INFO', value: tv.values?.['tvPlanTVPlan'] },
  network(tv),
  ...access(tv),
  ...addOns(tv),
  ...((tv.svaChannels ?? []) as Held[]).flatMap((channels) => [
    { name: 'NAME', value: channels['packName'] },
    ...orEmpty(channels, CHANNELS),
  ]),
  ...((tv.svaDecos ?? []) as Held[]).flatMap((decoder) => [
    { name: 'TRADEMARK', value: decoder['make'] },
    ...orEmpty(decoder, DECODER),
  ]),
];
