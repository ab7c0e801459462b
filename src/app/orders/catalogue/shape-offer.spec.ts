import { CatalogueOffer } from './catalogue-offer';
import { shapePlan } from './shape-offer';

it('writes the details of a plan into the plan itself', () => {
  const offer: CatalogueOffer = {
    components: ['broadband', 'cableTv'],
    moreDetails: {
      internetDownloadSpeed: '300',
      decoEquipmentQuantity: [
        { name: 'SD', value: 1 },
        { name: 'HD', value: 2 },
      ],
    },
  };
  const shaped = shapePlan(offer);
  expect(shaped).toBe(offer);
  expect(shaped.offerMoreDetail).toBe(offer.moreDetails);
  expect(offer.moreDetails).toMatchObject({
    offerFixedInternet: '300',
    offerCableChannels: 'Estándar',
    offerFixedDecoEquipment: 1,
  });
});
