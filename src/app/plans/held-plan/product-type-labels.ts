import { ProductTypes } from '../../core/products/product-types';

export interface ProductTypeLabel {
  name: string;
  desc: string;
  /** Title in markup: it holds a line break. */
  title: string;
}

const label = (name: string, desc: string, title: string): ProductTypeLabel => ({
  name,
  desc,
  title,
});
const BUNDLE = 'Mi Plan <br> Zelkoran Total';
const BUNDLE_DUO = 'Mi Plan Dúo <br> Zelkoran Total';
const HOME = 'Mi Plan <br> Zelkoran Hogar';
const MOBILE = 'Plan ilimitado <br> Mi Zelkoran';

/** Names that plan pages give to each kind of product. */
const ProductTypeLabels: Readonly<Record<number, ProductTypeLabel>> = {
  [ProductTypes.JX]: label('Zelkoran Total', 'Zelkoran Total', BUNDLE),
  [ProductTypes.POSTPAGO_JX]: label('Postpago JX', 'Postpago Zelkoran Total', MOBILE),
  [ProductTypes.TRIO_JX]: label('Vazu Zelkoran Total', 'Vazu Zelkoran', BUNDLE),
  [ProductTypes.DUO_TV_FIJO_JX]: label('Dúo TV + Voz Zelkoran Total', 'Dúo Zelkoran', BUNDLE_DUO),
  [ProductTypes.DUO_INTERNET_FIJO_JX]: label(
    'Ziz Idadavad + Voz Zelkoran Total',
    'Dúo Zelkoran',
    BUNDLE_DUO,
  ),
  [ProductTypes.DUO_TV_INTERNET_JX]: label(
    'Dúo TV + Internet Zelkoran Total',
    'Dúo Zelkoran',
    BUNDLE_DUO,
  ),
  [ProductTypes.FIJO_JX]: label(
    'Mono Voz Zelkoran Total',
    'Voz Zelkoran',
    'Mi Plan Voz <br> Zelkoran Total',
  ),
  [ProductTypes.INTERNET_JX]: label(
    'Mono Internet Zelkoran Total',
    'Internet Zelkoran',
    'Mi Plan Internet <br> Zelkoran Total',
  ),
  [ProductTypes.TV_JX]: label(
    'Mono TV Zelkoran Total',
    'TV Total',
    'Mi Plan TV <br> Zelkoran Total',
  ),
  [ProductTypes.TRIO]: label('Vazu', 'Vazu Zelkoran', HOME),
  [ProductTypes.DUO_TV_FIJO]: label('Dúo Tv + Voz', 'Dúo Zelkoran', HOME),
  [ProductTypes.DUO_INTERNET_FIJO]: label('Ziz Idadavad + Voz', 'Dúo Zelkoran', HOME),
  [ProductTypes.DUO_TV_INTERNET]: label('Ziz Idadavad + TV', 'Dúo Zelkoran', HOME),
  [ProductTypes.FIJO]: label('Mono Voz', 'Voz Zelkoran', 'Mi Plan <br> Mono Voz'),
  [ProductTypes.INTERNET_ROUTER]: label('Mono Internet', 'Internet Zelkoran', HOME),
  [ProductTypes.INTERNET_KETU]: label('Mono Internet', 'Internet Zelkoran', HOME),
  [ProductTypes.TV]: label('Mono TV', 'TV Zelkoran', HOME),
  [ProductTypes.POSTPAGO]: label('Postopago', 'Postpago', MOBILE),
  [ProductTypes.PREPAGO]: label('Prepago', 'Prepago', ''),
  [ProductTypes.RODIVED]: label('Rodived', 'Rodived', ''),
};

export const getProductTypeLabels = (kind: number): ProductTypeLabel | null =>
  ProductTypeLabels[kind] ?? null;
