import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** Kind of purchase that the summary page sells: a block of channels, or equipment for the home. */
export type PurchaseType = 'sva' | 'device';

export const purchaseType = (type: string | undefined): PurchaseType =>
  type === 'device' ? 'device' : 'sva';

interface Row {
  type: PurchaseType;
  /** Title of the list, and of the waiting screen during the order. */
  title: string;
  /** Store card that opens the list, and the address of the list. */
  card: string;
  list: string;
  transactionType: 'ADDITIONAL' | 'EQUIPMENT';
  /** Setting that sends the customer to the chat assistant instead, and the assistant's page. */
  chat: string;
  chatPage: string;
  /** Name of the purchase in the notice for a suspended line. */
  destiny: string;
  /** Event of a tap on the card. */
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

/** True for equipment, which a technician installs. Channels (CHNL) need no visit. */
export const needsVisit = ({ type }: Pick<CatalogueOffer, 'type'>) => type !== 'CHNL';

/** Shifts in which the technician may come. */
export const SHIFTS = ['Turno mañana - De 9am a 2pm', 'Turno tarde - De 2pm a 6pm'];
