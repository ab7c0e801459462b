import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';

export type SalesOperation = 'SUSPENSION' | 'MIGRACION' | 'BAJA PARCIAL' | 'BAJA TOTAL' | 'SVA';

/** The home service, the first line of a bundle, or one of its further lines. A line without a bundle is "jx1". */
export type LineKind = 'fija' | 'jx1' | 'jx2';

export interface OfferedPlan {
  offeringId?: string | number;
  moreDetails?: { productOfferingIdJX?: string | number };
}

/** Change that a sale makes to a service, and the reason, in the words of the sales back end. */
const action = (does: string, reason: string | null, ReasonText: string, ReasonCode: string) => ({
  action: does,
  reason,
  ReasonText,
  ReasonCode,
});
export type SalesAction = ReturnType<typeof action>;

const ACTIONS = {
  SUSPENSION: action('SUSPEND', null, 'Suspensión Temporal APC', 'CREQ6'),
  'BAJA TOTAL': action('SUSPEND', null, 'Baja en recupero', 'SUREC'),
  SVA: action('PROVIDE', 'ADD', '', ''),
};

/** `offer` is the new plan, or the plan that is left after a partial cancellation. */
export function getSalesAction(
  operation: SalesOperation,
  line: LineKind = 'fija',
  product?: SelectedProduct | null,
  offer?: OfferedPlan | null,
): SalesAction {
  if (operation !== 'MIGRACION' && operation !== 'BAJA PARCIAL') return ACTIONS[operation];
  if (line === 'jx1') return action('MODIFY', 'CAPL', 'CAPL', 'CHCYM');
  return isSameOffering(product, offer)
    ? action('MODIFY', 'CAPL', 'CAMBIO DE VELOCIDAD', 'CHCVE')
    : action('MODIFY', 'REPLACEOFFER', 'CAMBIO DE OFERTA', 'CHUCO');
}

function isSameOffering(product?: SelectedProduct | null, offer?: OfferedPlan | null): boolean {
  const id = isBundleProduct(product) ? offer?.moreDetails?.productOfferingIdJX : offer?.offeringId;
  const current = product?.values?.productOfferingId;
  return !!id && !!current && Number(id) === Number(current);
}
