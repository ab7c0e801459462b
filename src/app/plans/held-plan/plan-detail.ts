import { BundledService, homeHas } from '../../core/products/bundle-services';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { inMbps } from '../home/offer-texts';

/** Row for one thing that a plan includes. */
export interface PlanFeatureRow {
  icon: string;
  title: string;
  /** Text below the title; for a home it may hold markup. */
  subTitle: string;
  isFibre?: boolean;
  /** Second picture, beside the title. */
  more?: string;
}

const ICONS = 'assets/icon/svg/shop/';

type WithData = Pick<ContractedProduct, 'additionalData'>;
const getDataValue = ({ additionalData }: WithData, key: string) =>
  additionalData?.find((entry) => entry.key === key)?.value ?? '';

/** Rows for each service of a home, or of a bundle's home: internet, television, telephone. */
function homeFeatures(product: SelectedProduct): PlanFeatureRow[] {
  const home = (isBundleProduct(product) && product.productInfo?.[0]) || product;
  const isFibre = product.internetTechnology === 'FTTH';
  const speed = inMbps(home.internetSpeed);
  const rows: Readonly<Record<Exclude<BundledService, 'mobile'>, PlanFeatureRow>> = {
    broadband: {
      icon: 'internet-blue-shop.svg',
      title: isFibre ? `Datos ${speed}` : 'Datos',
      subTitle: isFibre ? '' : speed,
      isFibre,
    },
    cableTv: {
      icon: 'tv-blue-shop.svg',
      title: 'Zelkoran TV',
      subTitle: getDataValue(home, 'Plan_channels'),
    },
    landline: {
      icon: 'phone-blue-shop.svg',
      title: 'Llamadas ilimitadas',
      subTitle: getDataValue(home, 'Plan_unlimited_calls'),
    },
  };
  return (['broadband', 'cableTv', 'landline'] as const)
    .filter((service) => homeHas(product, service))
    .map((service) => rows[service])
    .map((row) => ({ ...row, title: row.title.trim(), icon: ICONS + row.icon }));
}

/** Rows for a line. In a bundle, missing amounts of shared and roaming data are replaced by the usual ones. */
function lineFeatures(line: ContractedProduct, isBundled: boolean): PlanFeatureRow[] {
  const value = (key: string) => getDataValue(line, key);
  const { calls = '', sms = '' } = line.values ?? {};
  const upTo = (title: string, amount: string, usual: string) =>
    amount || isBundled
      ? [{ icon: 'cel-blue-shop.svg', title, subTitle: `Hasta ${amount || usual}` }]
      : [];
  return [
    {
      icon: 'cel-blue-shop.svg',
      title: `Datos ${value('Plan_data')}${value('Plan_data_unit')}`,
      subTitle: 'En alta velocidad',
    },
    {
      icon: 'phone-blue-shop.svg',
      title: `Llamadas ${calls === 'Ilimitados' ? 'Ilimitadas' : calls}`,
      subTitle: value('Plan_unlimited_calls'),
    },
    { icon: 'sms-blue-shop.svg', title: 'Mensajes de texto', subTitle: sms },
    ...upTo('Datos para compartir', value('Plan_data_sharing'), '6 GB'),
    ...upTo('Datos Zona América y Europa', value('Plan_data_roaming'), '8 GB'),
    ...(isBundled
      ? [
          {
            icon: 'benefit-blue-shop.svg',
            title: 'Apps ilimitadas',
            subTitle: 'Habla a todo operador',
            more: `${ICONS}apps.svg`,
          },
        ]
      : []),
  ].map((row) => ({ ...row, title: row.title.trim(), icon: ICONS + row.icon }));
}

/** Contents of the selected product: rows for its home, and a list of rows for each line. */
export function planDetail(product: SelectedProduct): {
  home: PlanFeatureRow[];
  lines: PlanFeatureRow[][];
} {
  if (isMobileProduct(product)) return { home: [], lines: [lineFeatures(product, false)] };
  const isBundle = isBundleProduct(product);
  return {
    home: homeFeatures(product),
    lines: isBundle ? (product.phonesList ?? []).map((line) => lineFeatures(line, true)) : [],
  };
}
