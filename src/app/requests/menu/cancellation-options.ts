import { BundledService, bundleHas } from '../../core/products/bundle-services';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, OriginSystems, ProductTypes } from '../../core/products/product-types';

/** What is cancelled: the internet alone, or the whole service. */
export type CancellationChoice = 'internet' | 'hogar';

interface CancellationOption {
  choice: CancellationChoice;
  title: string;
  detail: string;
}
type Product = Pick<SelectedProduct, 'productID' | 'originSystem' | 'productInfo' | 'phonesList'>;

/** Home services, with their names on the page. */
const SERVICES: readonly [service: BundledService, name: string][] = [
  ['broadband', 'internet'],
  ['cableTv', 'tv'],
  ['landline', 'voz'],
];
const { TRIO, TRIO_JX, DUO_TV_INTERNET } = ProductTypes;
const SERVICES_OF: Readonly<Record<number, readonly string[] | undefined>> = {
  [TRIO]: ['internet', 'tv', 'voz'],
  [TRIO_JX]: ['internet', 'tv', 'voz'],
  [DUO_TV_INTERNET]: ['internet', 'tv'],
};

/** Parts of a product that can be cancelled. The internet is one only where another home service remains. */
export function cancellationOptions(product: Product): readonly CancellationOption[] {
  const isBundle = isBundleProduct(product);
  const services = isBundle
    ? SERVICES.filter(([service]) => bundleHas(product, service)).map(([, name]) => name)
    : (SERVICES_OF[product.productID] ?? []);
  const isWithLines = isBundle && product.originSystem === OriginSystems.QOST;
  const lines = isWithLines && bundleHas(product, 'mobile') ? ' y móvil' : '';
  const whole: CancellationOption = {
    choice: 'hogar',
    title: `Todo mi servicio ${isWithLines ? 'Zelkoran Total' : 'Hogar'}`,
    detail: services.length ? `(${services.join(', ')}${lines})` : '',
  };
  return services.includes('internet') && services.length > 1
    ? [{ choice: 'internet', title: 'Solo mi servicio de internet', detail: '' }, whole]
    : [whole];
}
