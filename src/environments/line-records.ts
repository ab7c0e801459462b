import { links } from './links';

/** Settings that only contracts, call records and data use need. */
export const lineRecordSettings = {
  /** Name and details of the operator in its contracts. */
  operator: {
    legalName: 'Zelkoran del Perú S.A.A.',
    address: 'Av. de la Operadora 100, Lima',
    taxNumber: '20100000000',
  },
  /** Site with the page about promotions, without "/" at its end. */
  promotionsSite: links.operatorWeb.replace(/\/$/, ''),
} as const;
