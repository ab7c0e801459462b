import { checkServiceCardLimit } from '../../core/customer/service-cards';
import { ProductWidget } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { Campaign, campaignOfferLabel, isCampaignEligible } from './campaigns';
import { getMigrationDimensions } from './migration-dimensions';
import { giftOf, planPrice, productIdFromComponents } from './offer-texts';

const widgets = ['MigraFibra', 'CompletaTV', 'CompletaBAF', 'SpeedInternet'].map(
  (name) => ({ name: `${name}Campaign`, status: true }) as ProductWidget,
);

it.each<[Campaign, string, object, boolean]>([
  ['fibra', 'a trio on fibre', { productID: 2, internetTechnology: 'ftth' }, false],
  ['fibra', 'a trio on cable', { productID: 2, internetTechnology: 'HFC' }, true],
  ['fibra', 'a landline', { productID: 6 }, false],
  ['fibra', 'a card that is off', { productID: 2, widgets: [] }, false],
  ['completaTV', 'internet on fibre', { productID: 14, internetTechnology: 'FTTH' }, true],
  [
    'completaTV',
    'internet on fibre with an order',
    { productID: 14, internetTechnology: 'FTTH', nilOrderId: '1' },
    false,
  ],
  ['completaBAF', 'a landline', { productID: 6 }, true],
  ['completaBAF', 'a mobile line', { productID: 9 }, false],
  ['internetSpeed', 'a slow line', { productID: 7, commercialInternetSpeed: '200' }, true],
  ['internetSpeed', 'a fast line', { productID: 7, commercialInternetSpeed: '1000' }, false],
])('campaign %s for %s', (campaign, _, product, isOffered) => {
  const storage = new StorageService();
  storage.setData('internetSpeedMax', '1000');
  const candidate = { productID: 0, widgets, ...product };
  expect(isCampaignEligible(storage, candidate, campaign)).toBe(isOffered);
});

it.each([
  ['internet', 1, true, false, 'Duo', 300],
  ['internet', 2, false, true, 'Migra a fibra', 0],
  ['tv', 1, false, true, 'Migra a fibra', 300],
  ['tv', 2, true, true, 'Completa TV', 0],
  ['tv', 3, true, true, '', 0],
] as const)('a campaign for %s with %s services (TV: %s, fibre: %s) opens "%s"', (...row) => {
  const [filter, count, completesTv, migrates, name, left] = row;
  const subProducts = Array.from({ length: count }, () => ({ productType: '' }));
  expect(campaignOfferLabel(filter, { subProducts }, completesTv, migrates)).toEqual({
    name,
    left,
  });
});

describe('a change of the home plan', () => {
  const product = {
    productID: 4,
    subProducts: [{ productType: 'broadband' }, { productType: 'landline' }],
    internetTechnology: 'HFC',
    internetSpeed: '100',
    totalPriceWithTax: '120.5',
  };

  it('tells what the customer gains', () => {
    const offer = {
      components: ['broadband', 'landline', 'cableTv'],
      moreDetails: { internetDownloadSpeed: 200, internetTechnology: 'FTTH' },
      productPriceWithTax: 150,
      offerType: 'UP',
    };
    expect(getMigrationDimensions(product, offer, false, true)).toEqual({
      tipo_migracion: 'Upsell',
      componente_velocidad: 'Aumenta',
      componente_tv: 'Completa',
      componente_baf: 'Mantiene',
      componente_fibra: 'Migra a fibra',
      componente_fija: 'Mantiene',
      tecnologia_origen: 'HFC',
    });
  });

  it('tells what the customer loses, by an offer of the database', () => {
    const offer = { name: 'Voz S/ 39.90', components: ['landline'] };
    expect(getMigrationDimensions(product, offer, true)).toEqual({
      dimension4: 'Downsell',
      dimension12: 'Quito',
      dimension14: 'Mantiene',
      dimension15: 'HFC',
    });
  });
});

it.each([
  ['6', 99.9, 'x 6 meses'],
  ['1', 99.9, 'x 1 mes'],
  [undefined, 99.9, ''],
])('a discount for %s months costs %s %s', (value, now, time) => {
  const offer = {
    productPriceWithTax: '114.90',
    discounts: [{ discountId: 'D1', discountAmountWithTax: 15 }],
    additionalData: value ? [{ key: 'DURATION_D1', value }] : [],
  };
  expect(planPrice(offer)).toEqual({ regular: 114.9, discount: 15, now, time });
});

it('names no gift of which something is missing', () => {
  const gift = { bonoDataSpeed: '1000 Mbps', bonoDuration: 2 };
  expect(giftOf({ bonos: [gift] })).toEqual({ what: '1000 Mbps', time: '2 meses' });
  expect(giftOf({ bonos: [{ ...gift, bonoDuration: '' }] })).toBeNull();
});

it.each([
  [['cableTv', 'landline', 'broadband'], 2],
  [['landline', 'cableTv'], 3],
  [['broadband'], 14],
  [['mobile'], undefined],
])('%s make a product of kind %s', (components, kind) => {
  expect(productIdFromComponents(components)).toBe(kind);
});

it.each([
  [4, []],
  [6, ['service-4']],
])('of %s service cards these show "Otros servicios": %s', (count, shown) => {
  const created = Array.from({ length: count }, (_, i) => `service-${i + 1}`);
  expect(created.filter((selector) => !checkServiceCardLimit(created, selector))).toEqual(shown);
});
