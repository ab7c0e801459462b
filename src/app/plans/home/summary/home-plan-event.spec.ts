import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { homePlanEvent, HomePlanSale } from './home-plan-event';

const customer = {
  documentType: 'CE',
  documentNumber: '000111222',
  email: 'own@example.com',
} as CustomerModel;
const trio = {
  productID: 2,
  identifier: '12345678',
  internetTechnology: 'HFC',
  values: { id: '31', productOfferingId: '600', cycleBilling: '15' },
} as SelectedProduct;
const bundle = {
  ...trio,
  productID: 1,
  phonesList: [{ values: { id: '41' } }, { values: { id: '42' } }, { values: { id: '43' } }],
} as SelectedProduct;

const quota = [{ '@type': 'MobileQuota' }, { '@type': 'MobileLine' }];
const record = () => ({
  salesID: 'S1',
  responsePI: [31, 41, 42, 43].map((id) => ({ id, characteristic: quota })),
  responseServiceAvailability: {
    offers: [
      {
        priority: 2,
        services: [{ '@type': 'tv', serviceTechnology: 'X', networkAccessTechnology: 'HFC' }],
      },
      {
        priority: 1,
        services: [{ '@type': 'tv', serviceTechnology: 'X', networkAccessTechnology: 'FTTH' }],
      },
    ],
  },
  scoreInfo: { idConsultaScoring: 'SC', scoring: { limiteCredito: '150' } },
  siteAddress: [{ sites: { address: { region: 'LIMA' } } }],
  workOrder: { id: 'WO' },
});
const chosen = { id: 'new' };
const sale = (more: Partial<HomePlanSale> = {}): HomePlanSale => ({
  record: record(),
  customer,
  product: trio,
  offer: { offeringId: '700', offering: chosen },
  ...more,
});
const valueOf = (pairs: { key: string; value: unknown }[], key: string) =>
  pairs.find((pair) => pair.key === key)?.value;

describe('the sale of a home plan', () => {
  it('names the service, the plan, the customer and the network at the address', () => {
    const event = homePlanEvent(sale());
    expect(event).toMatchObject({
      salesId: 'S1',
      productType: 'WIRELINE',
      relatedParty: [{ nationalIdType: 'C', score: { scoreId: 'SC', purchaseLimit: '150' } }],
      commercialOperation: [
        {
          id: 'S1-1',
          name: 'LINEA FIJA',
          reason: 'REPLACEOFFER',
          product: { id: 31 },
          productOfferings: [chosen],
          workOrDeliveryType: {},
        },
      ],
    });
    expect(valueOf(event.additionalData, 'IS_NETWORK_TECHNOLOGY_CHANGED')).toBe(true);
    expect(valueOf(event.additionalData, 'CICLYCODE')).toBe('15');
    expect(valueOf(event.additionalData, 'SaltoCero')).toBeUndefined();
  });

  it.each([
    [
      'UP',
      {
        type: 'Work Order',
        contact: { phoneNumber: '9' },
        place: record().siteAddress.map((s) => s.sites),
      },
    ],
    ['DOWN', {}],
  ])('names the visit only for a larger plan ("%s")', (gradeType, delivery) => {
    const offer = {
      gradeType,
      moreDetails: { needsScheduling: true },
      formData: { cellPhone: '9' },
      offering: chosen,
    };
    const [service] = homePlanEvent(sale({ offer })).commercialOperation;
    expect(service.workOrDeliveryType).toMatchObject(delivery);
    expect(Object.keys(service.workOrDeliveryType).length > 0).toBe(gradeType === 'UP');
  });

  it.each([
    { keeps: '1', plans: ['new', 'less', 'less'] },
    { keeps: 2, plans: ['less', 'new', 'new'] },
  ])('gives line $keeps of a bundle the new plan', ({ keeps, plans }) => {
    const event = homePlanEvent(
      sale({
        product: bundle,
        offer: {
          mantenerElMovil: keeps,
          moreDetails: { productOfferingIdJX: '600' },
          offering: chosen,
          leavingOffering: { id: 'less' },
        },
      }),
    );
    expect(event.productType).toBe('JX');
    const [home, ...lines] = event.commercialOperation;
    expect(home.additionalData[1].value).toBe('CHCVE');
    expect(lines.map(({ id, name }) => `${id} ${name}`)).toEqual([
      'S1-2 MOBILE',
      'S1-3 MOBILE2',
      'S1-4 MOBILE2',
    ]);
    expect(lines.map(({ productOfferings: [offering] }) => offering)).toEqual(
      plans.map((id) => ({ id })),
    );
    expect(lines[0].product?.characteristic).toEqual([{ '@type': 'MobileLine' }]);
  });

  it('leaves out the lines of a bundle when only its home moves to fibre', () => {
    const event = homePlanEvent(sale({ product: bundle, fibreMove: [{ id: 'same' }] }));
    expect(event).toMatchObject({
      productType: 'WIRELINE',
      commercialOperation: [{ productOfferings: [{ id: 'same' }] }],
    });
    expect(event.additionalData.at(-1)).toEqual({ key: 'SaltoCero', value: 'S' });
  });

  it.each<[string, Partial<HomePlanSale>]>([
    ['the service', { record: { ...record(), responsePI: [] } }],
    ['the plan', { offer: { offeringId: '700' } }],
    ['the line that keeps the new plan', { product: bundle }],
    ['the id of the sale', { record: { ...record(), salesID: undefined } }],
    [
      'the visit',
      {
        record: { ...record(), workOrder: undefined },
        offer: { gradeType: 'UP', moreDetails: { needsScheduling: true } },
      },
    ],
  ])('fails without %s', (_, more) => {
    expect(() => homePlanEvent(sale(more))).toThrow();
  });
});
