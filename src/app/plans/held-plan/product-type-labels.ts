import { ProductTypes } from '../../core/products/product-types';

export interface ProductTypeLabel {
  desc: string;
  /** Title in markup: it holds a line break. */
  title: string;
}

const label = (desc: string, title: string): ProductTypeLabel => ({ desc, title });
const BUNDLE = 'Mi Plan <br> Zelkoran Total';
const BUNDLE_DUO = 'Mi Plan Dúo <br> Zelkoran Total';
const HOME = 'Mi Plan <br> Zelkoran Hogar';
const MOBILE = 'Plan ilimitado <br> Mi Zelkoran';

/** Names that plan pages give to each kind of product. */
const ProductTypeLabels: Readonly<Record<number, ProductTypeLabel>> = {
  [ProductTypes.JX]: label('Zelkoran Total', BUNDLE),
  [ProductTypes.POSTPAGO_JX]: label('Postpago Zelkoran Total', MOBILE),
  [ProductTypes.TRIO_JX]: label('Vazu Zelkoran', BUNDLE),
  [ProductTypes.DUO_TV_FIJO_JX]: label('Dúo Zelkoran', BUNDLE_DUO),
  [ProductTypes.DUO_INTERNET_FIJO_JX]: label('Dúo Zelkoran', BUNDLE_DUO),
  [ProductTypes.DUO_TV_INTERNET_JX]: label('Dúo Zelkoran', BUNDLE_DUO),
  [ProductTypes.FIJO_JX]: label('Voz Zelkoran', 'Mi Plan Voz <br> Zelkoran Total'),
  [ProductTypes.INTERNET_JX]: label('Internet Zelkoran', 'Mi Plan Internet <br> Zelkoran Total'),
  [ProductTypes.TV_JX]: label('TV Total', 'Mi Plan TV <br> Zelkoran Total'),
  [ProductTypes.TRIO]: label('Vazu Zelkoran', HOME),
  [ProductTypes.DUO_TV_FIJO]: label('Dúo Zelkoran', HOME),
  [ProductTypes.DUO_INTERNET_FIJO]: label('Dúo Zelkoran', HOME),
  [ProductTypes.DUO_TV_INTERNET]: label('Dúo Zelkoran', HOME),
  [ProductTypes.FIJO]: label('Voz Zelkoran', 'Mi Plan <br> Mono Voz'),
  [ProductTypes.INTERNET_ROUTER]: label('Internet Zelkoran', HOME),
  [ProductTypes.INTERNET_KETU]: label('Internet Zelkoran', HOME),
  [ProductTypes.TV]: label('TV Zelkoran', HOME),
  [ProductTypes.POSTPAGO]: label('Postpago', MOBILE),
  [ProductTypes.PREPAGO]: label('Prepago', ''),
  [ProductTypes.RODIVED]: label('Rodived', ''),
};

export const getProductTypeLabels = (kind: number): ProductTypeLabel | null =>
  ProductTypeLabels[kind] ?? null;
