import { links } from './links';

/** What only contracts, call records and data use read. */
export const lineRecordSettings = {
  /** The operator as its contracts name it. */
  operator: {
    legalName: 'Zelkoran del Perú S.A.A.',
    address: 'Av. de la Operadora 100, Lima',
    taxNumber: '20100000000',
  },
  /** Has the page about promotions, without a "/" at its end. */
  promotionsSite: links.operatorWeb.replace(/\/$/, ''),
} as const;
