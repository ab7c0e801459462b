import { FoundAddress } from '../site-address';
import { PreSaleResults } from './pre-sale-results';

/** Names of the steps in monitoring. */
type StepNames = Partial<Record<PreSaleStep, string>>;
export type PreSaleStep = 'start' | 'address' | 'availability';

export type StartQuestion = 'salesID' | 'siteAddress' | 'customerInformation' | 'scoreInfo';

/** Questions that one flow asks before its offers, and how it asks them. A new flow adds a row. */
export interface PreSaleProfile {
  asks: readonly StartQuestion[];
  /** Fields in which a placeholder ("NA", ".") is emptied before the address is validated. Left out: no validation. */
  validates?: readonly (keyof FoundAddress)[];
  /** Set when the address comes from the address search, and so has its id. */
  isValidated?: true;
  /** Waits before it asks for the availability: the back end needs a moment after the address. */
  waits?: true;
  /** Fields that the availability check gets in addition to the address. "emptyOrder" leaves out the sale's code. */
  availabilityFields: readonly ('siteDescription' | 'siteId' | 'emptyOrder')[];
  emptiesAreaType?: true;
  /** The check gets an empty phone number for the landline. */
  hasPhoneNumber?: true;
  /** Values used when the availability check gives none. */
  areaDefaults?: { commercialAreaId: string; commercialAreaDescription: string };
  /** Results that are stored for the order; none when the caller keeps them itself. */
  keeps: readonly (keyof PreSaleResults)[];
  reports?: StepNames;
}

const ALL: readonly StartQuestion[] = [
  'salesID',
  'siteAddress',
  'customerInformation',
  'scoreInfo',
];
const ALL_RESULTS = [...ALL, 'responseServiceAvailability'] as const;
const WITH_FLOOR = ['streetNr', 'block', 'lot', 'floor', 'apartment'] as const;
const WITH_STREET = ['streetNr', 'streetName', 'streetType', 'block', 'lot', 'apartment'] as const;
const REPORTS: StepNames = {
  start: 'Consulta de servicios pre ofertas',
  address: 'Consulta geographic address',
  availability: 'Consulta service availability',
};

const streaming = {
  availabilityFields: ['siteDescription'],
  emptiesAreaType: true,
  hasPhoneNumber: true,
} as const;
const streamingResults = [
  'siteAddress',
  'scoreInfo',
  'townCenterType',
  'responseServiceAvailability',
] as const;

export const PRE_SALE_PROFILES = {
  /** Home plans, equipment and blocks of channels in the store. */
  store: {
    asks: ALL,
    validates: WITH_FLOOR,
    waits: true,
    availabilityFields: ['siteDescription', 'siteId'],
    keeps: ALL_RESULTS,
    reports: REPORTS,
  },
  homeCampaign: {
    asks: ALL,
    validates: WITH_STREET,
    waits: true,
    availabilityFields: ['siteDescription', 'siteId'],
    areaDefaults: { commercialAreaId: '1', commercialAreaDescription: 'FixedName' },
    keeps: [...ALL_RESULTS, 'townCenterType'],
  },
  bundlePlans: {
    asks: ALL,
    validates: WITH_FLOOR,
    availabilityFields: ['siteDescription', 'siteId'],
    emptiesAreaType: true,
    hasPhoneNumber: true,
    keeps: ALL_RESULTS,
    reports: REPORTS,
  },
  /** The plan of the line that leaves a bundle. */
  bundleLine: {
    asks: ALL,
    availabilityFields: [],
    emptiesAreaType: true,
    hasPhoneNumber: true,
    keeps: ALL_RESULTS,
  },
  homeAddOns: {
    asks: ALL,
    availabilityFields: ['siteDescription'],
    hasPhoneNumber: true,
    keeps: ALL_RESULTS,
  },
  /** The plan that is left after the customer cancels part of the services. */
  remainingPlan: {
    asks: ALL,
    availabilityFields: ['siteDescription'],
    emptiesAreaType: true,
    hasPhoneNumber: true,
    keeps: ALL_RESULTS,
  },
  callRecords: {
    asks: ALL,
    availabilityFields: ['siteDescription'],
    hasPhoneNumber: true,
    keeps: [],
  },
  /** Whether a corrected address can have the services that the home has. */
  addressUpdate: {
    asks: ['salesID'],
    isValidated: true,
    availabilityFields: ['siteDescription', 'siteId'],
    hasPhoneNumber: true,
    keeps: [],
    reports: {
      start: 'Consulta de salesID',
      availability: 'Consulta de service availability',
    },
  },
  streaming: { ...streaming, asks: ['siteAddress', 'scoreInfo'], keeps: streamingResults },
  streamingLink: {
    ...streaming,
    asks: ['siteAddress', 'scoreInfo'],
    availabilityFields: ['siteDescription', 'emptyOrder'],
    keeps: streamingResults,
  },
  streamingBenefit: {
    ...streaming,
    asks: ['salesID', 'siteAddress', 'scoreInfo'],
    keeps: ['salesID', ...streamingResults],
  },
} satisfies Record<string, PreSaleProfile>;

export type PreSaleProfileName = keyof typeof PRE_SALE_PROFILES;
