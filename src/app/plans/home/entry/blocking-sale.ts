import { SelectedProduct } from '../../../core/products/product-records';
import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';

const PLAN_CHANGE = 'CAMBIO DE OFERTA';
/** Key under which the sale of a home plan carries the line's number. */
const LINE = 'Observaciones de suspension';

/** Finds a plan change that was already sold for this line, first by the line's number, then by its service. */
export function blockingSale(
  sales: readonly RetrievedSale[],
  { identifier, publicId }: Pick<SelectedProduct, 'identifier' | 'publicId'>,
): RetrievedSale | undefined {
  const changes = sales.filter(
    ({ commercialOperation }) =>
      commercialOperation?.[0]?.name?.trim().toUpperCase() === PLAN_CHANGE,
  );
  const hasNumber = ({ additionalData }: RetrievedSale) =>
    additionalData?.find(({ key }) => key === LINE)?.value === identifier;
  const hasService = ({ commercialOperation }: RetrievedSale) =>
    !!publicId && !!commercialOperation?.some(({ product }) => product?.publicId === publicId);
  return changes.find(hasNumber) ?? changes.find(hasService);
}
