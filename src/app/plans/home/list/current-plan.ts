import { bundleHas, homeHas } from '../../../core/products/bundle-services';
import { SelectedProduct } from '../../../core/products/product-records';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductShortDescriptions } from '../../parts/plan-descriptions';

/** Contents of a home plan, for its comparison with another. */
export interface PlanValues {
  namePlan: string;
  productPrice: number;
  mobile: boolean;
  landLine: boolean;
  tv: boolean;
  broadBand: {
    include: boolean;
    isFiber: boolean;
    downLoadSpeed?: string | number;
    upLoadSpeed?: string | number;
  };
}

/** Contents of the plan that the customer has. */
export function currentPlan(product: SelectedProduct): PlanValues {
  const internet = product.subProducts?.findLast(({ productType }) => productType === 'broadband');
  const hasInternet = homeHas(product, 'broadband');
  return {
    namePlan: ProductShortDescriptions[product.productID] ?? product.productName,
    productPrice: Number(product.totalPriceWithTax),
    mobile: isBundleProduct(product) && bundleHas(product, 'mobile'),
    landLine: homeHas(product, 'landline'),
    tv: homeHas(product, 'cableTv'),
    broadBand: {
      include: hasInternet,
      // some inventories call the fibre of the service "Fiber"
      isFiber:
        hasInternet &&
        [internet?.accessNetworkTechnology, product.internetTechnology].includes('FTTH'),
      // some inventories give the speed only for the whole plan
      downLoadSpeed:
        internet?.values?.['internetPlanActualDownloadSpeed'] ?? product.commercialInternetSpeed,
      upLoadSpeed: internet?.values?.['internetPlanActualUploadSpeed'],
    },
  };
}

/** Whole Mbps by which an offer is slower than the plan; 0 when it is not slower. */
export function missingSpeed(plan: PlanValues, offered: string | number | undefined): number {
  const { include, downLoadSpeed } = plan.broadBand;
  const difference = include ? Number(downLoadSpeed) - Number(offered) : 0;
  return difference > 0 ? Math.round(difference) : 0;
}
