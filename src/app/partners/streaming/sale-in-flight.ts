import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isSaleOf, RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';
import { getTypeOfProduct, StreamingLine } from './streaming-line';
import { STREAMING_IDS } from './streaming-offer';

const IDS: readonly string[] = Object.values(STREAMING_IDS);

const isWaiting = ({ status = '' }: RetrievedSale) => ['pending', 'submitted'].includes(status);

const isEntered = ({ status, statusChangeReason }: RetrievedSale) =>
  status === 'accepted' && statusChangeReason?.toUpperCase() === 'INGRESADO';

/** A sale of the service as lines of this kind have it. */
export const isSaleFor = (line: SelectedProduct, sale: RetrievedSale | null): boolean => {
  const ids: Partial<Record<StreamingLine, string>> = STREAMING_IDS;
  const id = ids[getTypeOfProduct(line) ?? 'MOBILE'];
  return !!id && sale?.productOffering?.id === id;
};

/** A sale that names another service is none of ours. */
export const isOfStreaming = ({ productOffering }: RetrievedSale) =>
  !productOffering?.id || IDS.includes(productOffering.id);

/**
 * The streaming sales that are under way for a line. `code` is that of the order that stands in the way, if
 * there is one.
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
        (isEntered(sale) && (code ? sale.id === code : !!sale.productOffering?.id))),
  );

/** The sale that a link was made for, unless it has come to nothing. */
export const saleOfLink = (sales: readonly RetrievedSale[], salesId?: string) =>
  sales.find((sale) => sale.id === salesId && (isWaiting(sale) || sale.status === 'accepted'));

/** Whether the sales explain an add-on order that is under way. */
export const explains = (sales: readonly RetrievedSale[], line: ContractedProduct, code?: string) =>
  sales.some(
    (sale) =>
      isSaleOf(sale, line) && (isWaiting(sale) || (sale.status === 'accepted' && sale.id === code)),
  );

const DAY = 86_400_000;

/**
 * What the last sale means for a line that holds the service: "waiting" while it is not through, "recent"
 * until the operator's systems know it.
 */
export function stopperOf(sale: RetrievedSale | null): 'waiting' | 'recent' | null {
  if (!sale || !isOfStreaming(sale)) return null;
  if (isWaiting(sale)) return 'waiting';
  const isRecent = Date.now() - new Date(sale.creationDate).getTime() < DAY;
  return sale.status === 'accepted' && isRecent ? 'recent' : null;
}
