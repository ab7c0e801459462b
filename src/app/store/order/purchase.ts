import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** What the summary page sells: a block of channels, or equipment for the home. */
export type PurchaseType = 'sva' | 'device';

export const purchaseType = (type: string | undefined): PurchaseType =>
  type === 'device' ? 'device' : 'sva';

interface Row {
  type: PurchaseType;
  /** Of the wait while it is ordered. */
  title: string;
  /** The store's card for it, and the list that it is picked from. */
  card: string;
  list: string;
  transactionType: 'ADDITIONAL' | 'EQUIPMENT';
  /** The flag by which the assistant sells it instead, and where. */
  chat: string;
  chatPage: string;
  /** What a suspended line cannot do. */
  destiny: string;
  /** Of a tap on the card. */
  event: string;
}

const LISTS = '/intranet/store/store-submenu';
const CHATS = 'extranet/assistance-request-link';

export const PURCHASES: Readonly<Record<PurchaseType, Row>> = {
  sva: {
    type: 'sva',
    title: 'Bloques de canales',
    card: 'ServiceChannelBlockComponent',
    list: `${LISTS}/ServiceChannelBlockComponent/home`,
    transactionType: 'ADDITIONAL',
    chat: 'chatbotChannelBlock',
    chatPage: `${CHATS}/service-greenfield-bloque-canales`,
    destiny: 'bloque de canales',
    event: 'click_cbloque_de_canales_tienda',
  },
  device: {
    type: 'device',
    title: 'Punto adicional y repetidores',
    card: 'ServiceEquipmentComponent',
    list: `${LISTS}/ServiceEquipmentComponent/home`,
    transactionType: 'EQUIPMENT',
    chat: 'chatbotEquipment',
    chatPage: `${CHATS}/service-greenfield-decos-repetidores`,
    destiny: 'decos y repetidores',
    event: 'click_decos_y_repetidores_tienda',
  },
};

export const purchaseOf = (card: string): Row | undefined =>
  Object.values(PURCHASES).find((row) => row.card === card);

/** Channels come over the line; anything else is brought and installed. */
export const needsVisit = ({ type }: Pick<CatalogueOffer, 'type'>) => type !== 'CHNL';

/** When the technician may come. */
export const SHIFTS = ['Turno mañana - De 9am a 2pm', 'Turno tarde - De 2pm a 6pm'];
