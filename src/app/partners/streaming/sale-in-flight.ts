import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isSaleOf, RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';
import { getTypeOfProduct, StreamingLine } from './streaming-line';
import { STREAMING_IDS } from './streaming-offer';

const IDS: readonly string[] = Object.values(STREAMING_IDS);

const isWaiting = ({ status = '' }: RetrievedSale) => ['pending', 'submitted'].includes(status);

const isEntered = ({ status, statusChangeReason }: RetrievedSale) =>
  status === 'accepted' && statusChangeReason?.toUpperCase() === 'INGRESADO';

const DAY = 86_400_000;

/**
 * True for an accepted sale that the line's services may lack, also when its order is done. `loadedAt` is when the phone
 * loaded them: the operator's systems may show a sale up to a day later.
 */
const mayBeMissing = (
  { status, productOffering, creationDate }: RetrievedSale,
  { hasZunfo }: SelectedProduct,
  loadedAt: number,
) =>
  status === 'accepted' &&
  !!productOffering?.id &&
  Date.parse(creationDate) > (hasZunfo ? loadedAt : loadedAt - DAY);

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
 * Streaming sales that are under way for a line, or that its services may lack: the phone loaded these at `loadedAt`.
 * `code` is the code of the line's pending add-on order, if there is one.
 */
export const streamingSales = (
  sales: readonly RetrievedSale[],
  line: SelectedProduct,
  loadedAt: number,
  code?: string,
): RetrievedSale[] =>
  sales.filter(
    (sale) =>
      isSaleOf(sale, line) &&
      isOfStreaming(sale) &&
      (isWaiting(sale) ||
        (isEntered(sale) && (code ? sale.id === code : !!sale.productOffering?.id)) ||
        mayBeMissing(sale, line, loadedAt)),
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
