import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** What the summary page sells: a block of channels, or equipment for the home. */
export type PurchaseType = 'sva' | 'device';

export const purchaseType = (type: string | undefined): PurchaseType =>
  type === 'device' ? 'device' : 'sva';

interface Row {
  /** Of the wait while it is ordered. */
  title: string;
  /** The list that it was picked from. */
  list: string;
  transactionType: 'ADDITIONAL' | 'EQUIPMENT';
}

const LISTS = '/intranet/store/store-submenu';

export const PURCHASES: Readonly<Record<PurchaseType, Row>> = {
  sva: {
    title: 'Bloques de canales',
    list: `${LISTS}/ServiceChannelBlockComponent/home`,
    transactionType: 'ADDITIONAL',
  },
  device: {
    title: 'Punto adicional y repetidores',
    list: `${LISTS}/ServiceEquipmentComponent/home`,
    transactionType: 'EQUIPMENT',
  },
};

/** Channels come over the line; anything else is brought and installed. */
export const needsVisit = ({ type }: Pick<CatalogueOffer, 'type'>) => type !== 'CHNL';

/** When the technician may come. */
export const SHIFTS = [
  { motiveid: '32', motivo: 'Turno mañana - De 9am a 2pm' },
  { motiveid: '33', motivo: 'Turno tarde - De 2pm a 6pm' },
] as const;
