import { ProductWidget } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { Campaign, campaignOfferLabel, isCampaignEligible } from './campaigns';

const widgets = ['MigraFibra', 'CompletaTV', 'CompletaBAF', 'SpeedInternet'].map(
  (name) => ({ name: `${name}Campaign`, status: true }) as ProductWidget,
);

it.each<[Campaign, string, object, boolean]>([
  ['fibra', 'a trio on fibre', { productID: 2, internetTechnology: 'ftth' }, false],
  ['fibra', 'a trio on cable', { productID: 2, internetTechnology: 'HFC' }, true],
  ['fibra', 'a landline', { productID: 6 }, false],
  ['fibra', 'a bundle with internet', { productID: 1, productInfo: [{ productID: 20 }] }, true],
  ['fibra', 'a bundle without internet', { productID: 1, productInfo: [{ productID: 19 }] }, false],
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
  [
    'internetSpeed',
    'a bundle without internet',
    { productID: 1, commercialInternetSpeed: 0, productInfo: [{ productID: 19 }] },
    false,
  ],
])('knows whether the campaign %s fits %s', (campaign, _, product, isOffered) => {
  const storage = new StorageService();
  storage.setData('internetSpeedMax', '1000');
  const candidate = { productID: 0, widgets, ...product };
  expect(isCampaignEligible(storage, candidate, campaign)).toBe(isOffered);
});

it.each([
  ['internet', 1, true, false, 'Duo'],
  ['internet', 2, false, true, 'Migra a fibra'],
  ['tv', 1, false, true, 'Migra a fibra'],
  ['tv', 2, true, true, 'Completa TV'],
  ['tv', 3, true, true, ''],
] as const)('a campaign for %s with %s services (TV: %s, fibre: %s) opens "%s"', (...row) => {
  const [filter, count, completesTv, migrates, name] = row;
  const subProducts = Array.from({ length: count }, () => ({ productType: '' }));
  expect(campaignOfferLabel(filter, { subProducts }, completesTv, migrates)).toBe(name);
});
