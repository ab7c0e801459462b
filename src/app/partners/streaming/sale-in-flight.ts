import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isSaleOf, RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';
import { getTypeOfProduct, StreamingLine } from './streaming-line';
import { STREAMING_IDS } from './streaming-offer';

const IDS: readonly string[] = Object.values(STREAMING_IDS);

const isWaiting = ({ status = '' }: RetrievedSale) => ['pending', 'submitted'].includes(status);

const isEntered = ({ status, statusChangeReason }: RetrievedSale) =>
  status === 'accepted' && statusChangeReason?.toUpperCase() === 'INGRESADO';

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
 * Streaming sales of a line that count as bought. This includes those whose order is done: the line's services may show
 * it only a day later. `code` is the code of the line's pending add-on order, if there is one.
 */
export const streamingSales = (
  sales: readonly RetrievedSale[],
  line: ContractedProduct,
  code?: string,
): RetrievedSale[] =>
  sales.filter(
    (sale) =>
      isSaleOf(sale, line) &&
      isOfStreaming(sale) &&
      (isWaiting(sale) ||
        (sale.status === 'accepted' && (!!sale.productOffering?.id || sale.id === code))),
  );

/** Sale with this id, unless it was cancelled. */
export const saleWith = (sales: readonly RetrievedSale[], salesId?: string) =>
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
 * State of the last sale of a line that has the service. "waiting": it is not accepted yet. "recent": it was entered less
 * than a day ago, and its order is not done.
 */
export function lastSaleState(sale: RetrievedSale | null): 'waiting' | 'recent' | null {
  if (!sale || !isOfStreaming(sale)) return null;
  if (isWaiting(sale)) return 'waiting';
  return isEntered(sale) && Date.now() - Date.parse(sale.creationDate) < DAY ? 'recent' : null;
}
