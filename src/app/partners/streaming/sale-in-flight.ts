import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isSaleOf, RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';
import { getTypeOfProduct, StreamingLine } from './streaming-line';
import { STREAMING_IDS } from './streaming-offer';

const IDS: readonly string[] = Object.values(STREAMING_IDS);

const isWaiting = ({ status = '' }: RetrievedSale) => ['pending', 'submitted'].includes(status);

const isEntered = ({ status, statusChangeReason }: RetrievedSale) =>
  status === 'accepted' && statusChangeReason?.toUpperCase() === 'INGRESADO';

/** True for an accepted sale after a moment, also when its order is done already. */
const isNewerThan = (moment: number, { status, productOffering, creationDate }: RetrievedSale) =>
  status === 'accepted' && !!productOffering?.id && Date.parse(creationDate) > moment;

/** True for a sale of the streaming service that fits the line: with television, or with internet alone. */
export const isSaleFor = (line: SelectedProduct, sale: RetrievedSale | null): boolean => {
  const ids: Partial<Record<StreamingLine, string>> = STREAMING_IDS;
  const id = ids[getTypeOfProduct(line) ?? 'MOBILE'];
  return !!id && sale?.productOffering?.id === id;
};

/** True for a sale of the streaming service, or one that does not name its service. */
const isOfStreaming = ({ productOffering }: RetrievedSale) =>
  !productOffering?.id || IDS.includes(productOffering.id);

/**
 * Streaming sales that are under way for a line, or were made after `loadedAt`, when the phone loaded the line's
 * services. `code` is the code of the line's pending add-on order, if there is one.
 */
export const streamingSales = (
  sales: readonly RetrievedSale[],
  line: ContractedProduct,
  loadedAt: number,
  code?: string,
): RetrievedSale[] =>
  sales.filter(
    (sale) =>
      isSaleOf(sale, line) &&
      isOfStreaming(sale) &&
      (isWaiting(sale) ||
        (isEntered(sale) && (code ? sale.id === code : !!sale.productOffering?.id)) ||
        isNewerThan(loadedAt, sale)),
  );

/** Sale for which a link was made, unless it was cancelled. */
export const saleOfLink = (sales: readonly RetrievedSale[], salesId?: string) =>
  sales.find((sale) => sale.id === salesId && (isWaiting(sale) || sale.status === 'accepted'));

/** True when one of the sales is the add-on order that is under way. */
export const hasAddOnOrder = (
  sales: readonly RetrievedSale[],
  line: ContractedProduct,
  code?: string,
) =>
  sales.some(
    (sale) =>
      isSaleOf(sale, line) && (isWaiting(sale) || (sale.status === 'accepted' && sale.id === code)),
  );

const DAY = 86_400_000;

/**
 * State of the last sale of a line that has the service. "waiting": it is not accepted yet. "recent": it is accepted,
 * but less than a day old, and the operator's systems may not know of it.
 */
export function lastSaleState(sale: RetrievedSale | null): 'waiting' | 'recent' | null {
  if (!sale || !isOfStreaming(sale)) return null;
  if (isWaiting(sale)) return 'waiting';
  const isRecent = Date.now() - new Date(sale.creationDate).getTime() < DAY;
  return sale.status === 'accepted' && isRecent ? 'recent' : null;
}
