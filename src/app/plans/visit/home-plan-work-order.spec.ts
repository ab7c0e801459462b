import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { homePlanWorkOrder, HomePlanVisit } from './home-plan-work-order';

const service = (productType: string, technology = 'HFC', more = {}) => ({
  productType,
  publicId: `7-${productType}`,
  accessNetworkTechnology: technology,
  serviceTechnology: `now-${productType}`,
  ...more,
});
const home = (productID: number, ...subProducts: object[]) =>
  ({
    productID,
    identifier: '12345678',
    placeInstallID: '4',
    values: { id: '3', publicId: '7', name: 'Plan' },
    subProducts,
  }) as unknown as SelectedProduct;
const trio = () =>
  home(
    2,
    service('landline', 'dsl'),
    service('broadband', 'Fiber'),
    service('cableTv', 'HFC', { addsSVANames: [{ name: 'Fútbol' }] }),
  );

const record = () => ({
  salesID: 'S1',
  siteAddress: [
    { sites: { address: { stateOrProvince: '01', areaCode: '010101', neighborhood: 'CENTRO' } } },
  ],
  responseServiceAvailability: {
    offers: [
      { priority: 2, services: [] },
      {
        priority: 1,
        services: [
          { '@type': 'landline', serviceTechnology: 'VOIP', networkAccessTechnology: 'FTTH' },
          { '@type': 'broadband', serviceTechnology: 'GPON', networkAccessTechnology: 'FTTH' },
          { '@type': 'tv', serviceTechnology: 'IPTV', networkAccessTechnology: 'FTTH' },
        ],
      },
    ],
  },
});

const visit = (more: Partial<HomePlanVisit> = {}): HomePlanVisit => ({
  customer: { documentType: 'DNI', documentNumber: '1' } as CustomerModel,
  product: trio(),
  record: record(),
  offer: { components: ['landline', 'broadband', 'cableTv'] },
  appointment: { withAppoitment: false, motive: 'downsell' },
  ...more,
});

function built(more?: Partial<HomePlanVisit>) {
  const [{ work }] = homePlanWorkOrder(visit(more)).details;
  const block = (involvement: string) =>
    work.relatedInformation
      .find((entry) => entry.involvement === involvement)
      ?.characteristics.map(({ name, value }) => `${name}=${String(value)}`) ?? [];
  return { work, block, appointment: work.appointment };
}

describe('the visit for a new plan', () => {
  it('tells the technician which services the home has', () => {
    const { work, block } = built();
    expect(work.relatedInformation.map(({ involvement }) => involvement).join(' ')).toBe(
      'ORDERING CURRENT_OFFER CURRENT_VOZ CURRENT_BAF CURRENT_TV CURRENT_EQUIPMENT VOZ BAF TV PROVISION',
    );
    expect(block('ORDERING')).toContain('OPERATION_TYPE=REPLACE_OFFER');
    expect(block('CURRENT_OFFER')).toContain('PRODUCT_OFFERS=Voice+Internet+TV');
    expect(block('CURRENT_VOZ')).toEqual(
      expect.arrayContaining([
        'TELEPHONE=12345678',
        'NETWORK_TECHNOLOGY=ADSL',
        'LD_OPERATOR=undefined',
      ]),
    );
    expect(block('CURRENT_BAF')).toEqual(
      expect.arrayContaining(['NETWORK_TECHNOLOGY=FTTH', 'SB_DOWNLOAD_SPEED=']),
    );
    expect(block('CURRENT_TV')).toEqual(
      expect.arrayContaining(['NETWORK_TECHNOLOGY=HFC', 'SVA=Fútbol']),
    );
  });

  it('leaves out services that the home lacks, and lists the new equipment', () => {
    const { block } = built({
      product: home(8, service('cableTv')),
      offer: {
        components: ['broadband'],
        moreDetails: {
          internetTechnology: 'FTTH',
          newModemUpgrade: true,
          decoEquipmentQuantity: [{}, {}],
          newWifiRepeater: true,
        },
      },
    });
    expect(block('ORDERING')).toContain('OPERATION_TYPE=CHANGE');
    expect(['CURRENT_VOZ', 'CURRENT_BAF', 'VOZ', 'TV'].flatMap(block)).toEqual([]);
    expect(block('BAF')).toEqual(['NETWORK_TECHNOLOGY=FTTH', 'SERVICE_TECHNOLOGY=GPON']);
    expect(block('PROVISION').map((entry) => entry.split('=')[1])).toEqual([
      'Migracion',
      'Nuevo Modem Upgrade',
      'Nuevo STB',
      'Nuevo STB',
      'Nuevo Repetidor',
    ]);
  });

  it.each([
    { why: 'the home is on fibre', now: 'FTTH', kind: 'broadband', technology: 'GPON' },
    {
      why: 'the plan is on fibre',
      now: 'HFC',
      plan: 'FTTH',
      kind: 'broadband',
      technology: 'GPON',
    },
    {
      why: 'the home has a landline already',
      now: 'HFC',
      kind: 'landline',
      technology: 'now-landline',
    },
    { why: 'the home has no television yet', now: 'HFC', kind: 'cableTv', technology: 'IPTV' },
    {
      why: 'the plan is on cable',
      now: 'HFC',
      plan: 'HFC',
      kind: 'broadband',
      technology: 'DOCSIS',
    },
    { why: 'the plan names no technology', now: 'HFC', kind: 'broadband', technology: 'GPON' },
  ])('that is smaller has $technology for $kind when $why', ({ now, plan, kind, technology }) => {
    const { block } = built({
      product: home(6, service('landline', now)),
      offer: { components: [kind], gradeType: 'DOWN', moreDetails: { internetTechnology: plan } },
    });
    expect(['VOZ', 'BAF', 'TV'].flatMap(block)).toContain(`SERVICE_TECHNOLOGY=${technology}`);
  });

  it('gives a home with television alone a landline on the network of its address', () => {
    const { block } = built({
      product: home(8, service('cableTv')),
      offer: { components: ['landline', 'cableTv'], gradeType: 'UP' },
    });
    expect(block('VOZ')).toEqual(['NETWORK_TECHNOLOGY=FTTH', 'SERVICE_TECHNOLOGY=VOIP']);
  });

  it('moves only the internet to fibre', () => {
    const { block } = built({ isFibreMove: true });
    expect(block('BAF')).toEqual(['NETWORK_TECHNOLOGY=FTTH', 'SERVICE_TECHNOLOGY=GPON']);
    expect(block('TV')).toEqual(['NETWORK_TECHNOLOGY=HFC', 'SERVICE_TECHNOLOGY=now-cableTv']);
  });

  it('comes at the chosen time, or within five days', () => {
    const slot = { date: '2025-01-02', turn: { turno: 'PM' }, id: 'T1' } as const;
    const { appointment } = built({ appointment: { withAppoitment: true, ...slot } });
    expect(appointment).toMatchObject({
      scheduler: 'CLI',
      startDate: '2025-01-02',
      timeSlots: ['PM'],
      workforceTeam: 'T1',
    });
    expect(appointment.customer.characteristics[1].value).toBe('PM');

    const window = built({ offer: { formData: { turnoSelected: 'mañana' } } }).appointment;
    expect(window).toMatchObject({ scheduler: 'QDN' });
    const { slaStart, slaEnd } = window as unknown as Record<string, string>;
    expect(Date.parse(slaEnd) - Date.parse(slaStart)).toBe(5 * 86_400_000);
    expect(window.customer.characteristics[1].value).toBe('mañana');
  });

  it('completes the address in the record, for the sale that follows', () => {
    const known = record();
    homePlanWorkOrder(visit({ record: known }));
    const { address } = known.siteAddress[0].sites;
    expect(address).toMatchObject({
      region: 'AMAZONAS',
      townCenterCode: '010101',
      district: 'CENTRO',
    });
    address.stateOrProvince = '99';
    homePlanWorkOrder(visit({ record: known }));
    expect(address).toMatchObject({ region: '99' });
  });

  it.each<[string, Partial<HomePlanVisit>]>([
    ['an address', { record: { ...record(), siteAddress: [] } }],
    [
      'an answer of the availability check',
      { record: { ...record(), responseServiceAvailability: undefined } },
    ],
  ])('fails without %s', (_, more) => {
    expect(() => homePlanWorkOrder(visit(more))).toThrow();
  });
});
