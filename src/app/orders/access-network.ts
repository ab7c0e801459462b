import { SubProduct } from '../core/products/product-records';

/** Names that only the inventory gives to a network. */
const NETWORKS: Readonly<Record<string, string>> = { Fiber: 'FTTH', dsl: 'ADSL' };

/** Network that a home service runs on, under the name that all other back ends use: "FTTH", "HFC", "ADSL". */
export const accessNetwork = ({
  accessNetworkTechnology: network,
}: Pick<SubProduct, 'accessNetworkTechnology'>): string | undefined =>
  network && (NETWORKS[network] ?? network);
