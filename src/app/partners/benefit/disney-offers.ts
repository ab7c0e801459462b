import { benefitEnds } from '../../../environments/partners';
import { SelectedProduct } from '../../core/products/product-records';

const PICTURES = 'assets/quorvandix/disney';

export interface DisneyOffer {
  title: 'ZEVOD+' | 'Star+';
  /** Last day on which the offer costs nothing. */
  info: string;
  priceReference: string;
  activateTitle: string;
  urlImage: string;
  urlImageStar?: string;
  /** Template of the e-mail with the code. */
  templateId: string;
  /** Note about the identifier for which the partners' help centres ask. */
  description: string;
}

/** Partner videos that a home's plan may include, by the name of the offer. */
const DisneyOffers = {
  'combo-plus': {
    title: 'ZEVOD+',
    info: benefitEnds.combo,
    priceReference: 'Ahorrarás S/ 49.90 al mes',
    activateTitle: 'Beneficio activado',
    urlImage: `${PICTURES}/combo.svg`,
    urlImageStar: `${PICTURES}/starplus.png`,
    templateId: '397585',
    description:
      'Cuando necesites asistencia técnica en los centros de ayuda Disney+ y Star+, te solicitaran el identificador.',
  },
  'star-plus': {
    title: 'Star+',
    info: benefitEnds.star,
    priceReference: 'Ahorras S/ 44.90 al mes',
    activateTitle: 'Beneficio activado',
    urlImage: `${PICTURES}/starplus.png`,
    templateId: '356419',
    description:
      'Cuando necesites asistencia técnica en el centro de ayuda Star+, te solicitaran el identificador.',
  },
} as const satisfies Readonly<Record<string, DisneyOffer>>;

export const offerOf = (product: SelectedProduct | null): DisneyOffer =>
  DisneyOffers[product?.ott?.[0]?.ottId === 'MOTT0000001' ? 'star-plus' : 'combo-plus'];
