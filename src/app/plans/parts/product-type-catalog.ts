import { ProductTypes } from '../../core/products/product-types';

interface PlanKind {
  name: string;
  icon: string;
}

const FOLDER = '/assets/icon/svg/';
const kind = (name: string, icon: string): PlanKind => ({ name, icon: `${FOLDER}${icon}` });
const internet = kind('Zelkoran Internet', 'ico internet 100.svg');

/** Names and pictures for the kind of product that a plan leads to, in lists of plans. */
export const productTypeCatalog: Readonly<Record<number, PlanKind | undefined>> = {
  [ProductTypes.JX]: kind('Zelkoran Total', 'ico JX 100.svg'),
  [ProductTypes.TRIO]: kind('Vazu Zelkoran', 'ico trio 102.svg'),
  [ProductTypes.DUO_TV_FIJO]: kind('Dúo TV + Fijo', 'ico duo tv fijo 100.svg'),
  [ProductTypes.DUO_INTERNET_FIJO]: kind('Ziz Idadavad + Fijo', 'DuoFihoInternet.png'),
  [ProductTypes.DUO_TV_INTERNET]: kind('Ziz Idadavad + TV', 'ico duo internet tv 100.svg'),
  [ProductTypes.FIJO]: kind('Zelkoran Fijo', 'ico fijo 100.svg'),
  [ProductTypes.INTERNET_ROUTER]: internet,
  [ProductTypes.TV]: kind('Zelkoran TV', 'ico tv 100.svg'),
  [ProductTypes.POSTPAGO]: kind('POSTPAGO', 'ico cel 100.svg'),
  [ProductTypes.RODIVED]: kind('RODIVED', 'ico cel 100.svg'),
  [ProductTypes.PREPAGO]: kind('PREPAGO', 'ico cel 100.svg'),
  [ProductTypes.POSTPAGO_JX]: kind('POSTPAGO_JX', 'ico cel 100.svg'),
  [ProductTypes.TRIO_JX]: kind('TRIO_JX', 'ico trio 102.svg'),
  [ProductTypes.INTERNET_KETU]: internet,
};

export interface SocialApp {
  id: number;
  iconType: string;
  urlIcon: string;
  /** Icon while its card is not highlighted. */
  urlIconOff: string;
}

/** Apps that postpaid plans include. A plan with three apps has the first three. */
export const SocialAppIcons: readonly SocialApp[] = [
  'Facebook',
  'Whatsapp',
  'Messenger',
  'Instagram',
  'Waze',
  'Spotify',
].map((iconType, i) => {
  const icon = `${FOLDER}migration-pre-post/${iconType.toLowerCase()}`;
  return { id: i + 1, iconType, urlIcon: `${icon}.svg`, urlIconOff: `${icon}-off.svg` };
});
