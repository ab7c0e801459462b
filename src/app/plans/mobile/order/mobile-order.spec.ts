import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { ChosenMobileOffer, MobileOffer } from '../mobile-offer';
import { contingentRequest, mobilePlanEvent, planChangeMail } from './mobile-order';
import { MobileOrder } from './mobile-order.service';

describe('the order of a mobile plan', () => {
  const line = {
    productID: 9,
    identifier: '987654321',
    values: { id: '31', productOfferingId: '700', cycleBilling: 5, name: 'Plan 39.90' },
  } as SelectedProduct;
  const order = (offer: Partial<ChosenMobileOffer>): MobileOrder => ({
    customer: { documentType: 'CE', firstName: 'Ana' } as CustomerModel,
    line,
    offer: {
      simpleName: 'Plan',
      productPriceWithTax: 49.9,
      offering: { id: '701' },
      ...offer,
    } as ChosenMobileOffer,
    typeOffer: 'elegible',
    email: 'ana@example.com',
    reason: { id: '45', text: 'Económico' },
  });
  const record = { salesID: 'S1', responsePI: [{ id: 31 }, { id: 32 }] };
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-04-01T02:05:00Z') }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [{ typePlan: 'UP' }, '', 0, undefined],
    [{ typePlan: 'DOWN' }, 'BAJA', 2, undefined],
    [{ typePlan: 'DOWN', forRetention: true }, 'BAJA', 2, '45'],
  ])('for %j has the note "%s", %i contacts and the reason %s', (offer, note, contacts, code) => {
    const event = mobilePlanEvent(order(offer), record);
    const [{ additionalData, product }] = event.commercialOperation;
    expect(product?.id).toBe(31);
    const value = (key: string) => additionalData.find((pair) => pair.key === key)?.value;
    expect(value('Observaciones de suspension')).toBe(note);
    expect(event.prospectContact).toHaveLength(contacts);
    expect(value('reasonCodeRetencion')).toBe(code);
    expect(value('reasonTextRetencion')).toBe(code && 'Económico');
    expect(value('IS_EXTERNAL_FINANCING')).toBe('false');
  });

  it('fails without the plan or the line', () => {
    const up = order({ typePlan: 'UP' });
    expect(() => mobilePlanEvent(order({ offering: undefined }), record)).toThrow();
    expect(() => mobilePlanEvent(up, { ...record, responsePI: [] })).toThrow();
  });

  it.each([
    [{ typePlan: 'UP', bono: true }, false, '426065', 7],
    // the mail names the price that the customer has agreed to
    [{ typePlan: 'UP', productPriceWithTax: 59.9, priceDscto: 49.9 }, false, '426065', 6],
    [{ typePlan: 'DOWN' }, false, '426066', 6],
    [{ typePlan: 'DOWN', forRetention: true }, false, '426067', 2],
    [{ typePlan: 'DOWN' }, true, '426067', 2],
  ])('for %j (by hand: %s) is confirmed by mail %s', (offer, isByHand, template, count) => {
    const mail = planChangeMail(order(offer), 'S1', isByHand);
    expect(mail.template).toBe(template);
    expect(mail.characterist).toHaveLength(count);
    if (count > 2) {
      expect(mail.characterist[2].value).toContain('S/49.90');
      expect(mail.characterist[3].value).toBe('987 654 321');
      expect(mail.characterist[4].value).toBe('31/03/26 09:05 PM'); // in Lima
    }
  });

  it('names the true grade of the restricted plan', () => {
    const offer = { typePlan: 'REPO', gradeType: 'UP' } as MobileOffer;
    const request = contingentRequest(order({}).customer, line, offer, 'ana@example.com');
    expect(request.productOffering.gradeType).toBe('REPO');
  });
});
