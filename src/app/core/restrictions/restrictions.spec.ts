import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { localDay } from '../dates';
import { buildDebtQueryRequest } from '../debts/debt-query';
import { DebtEntry, SelectedProduct } from '../products/product-records';
import { buildRestrictionRequest, mapRestrictionResult, RestrictionsReply } from './restrictions';
import { ValidationRequestsService } from './validation-requests.service';

const inDays = (days: number) => localDay(new Date(Date.now() + days * 86_400_000));
const customer = { documentType: 'DNI', documentNumber: '11111111' };
const line = (more: object) =>
  ({
    productID: 9,
    identifier: '987654321',
    originSystem: 'KETU',
    codeService: 'C',
    subProducts: [{ productType: 'mobile', publicId: '987654321' }],
    ...more,
  }) as unknown as SelectedProduct;
const bundle = line({ productID: 1, phonesList: [{ identifier: '1' }, { identifier: '2' }] });

describe('restrictions', () => {
  let service: ValidationRequestsService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(ValidationRequestsService);
    http = TestBed.inject(HttpTestingController);
  });

  const who = 'documentType=DNI&documentNumber=11111111&originSystem=';
  const search = 'searchOrder.fromDB=true&searchOrder.fromService=';
  it.each([
    {
      case: 'a line',
      request: buildRestrictionRequest(line({}), customer, 'MIGRATION'),
      query: `${who}KETU&originProductType=MOVIL&transactionType=MIGRATION&identifierNumber=987654321&productID=9&restrictions=orderinprogress&${search}true`,
    },
    {
      case: 'the bundle with its lines',
      request: buildRestrictionRequest(bundle, customer, 'MIGRATION'),
      query: `${who}KETU&originProductType=JX&transactionType=MIGRATION&identifierNumber=987654321&productID=1&mobilesJX=1,2&restrictions=orderinprogress&${search}true`,
    },
    {
      case: 'records of the bundle, without asking the services',
      request: buildRestrictionRequest(bundle, customer, 'REACTIVACION_SERVICIO', true),
      query: `${who}KETU&originProductType=JX&transactionType=REACTIVACION_SERVICIO&identifierNumber=987654321&restrictions=orderinprogress&${search}false`,
    },
    {
      case: 'a partner purchase, with the kinds of orders to look for',
      request: buildRestrictionRequest(line({ originSystem: 'QOST' }), customer, 'other'),
      query: `${who}QOST&originProductType=MOVIL&identifierNumber=987654321&restrictions=orderinprogress&productID=9&${search}true&searchOrder.types=SUSPENSION,MIGRATION,BAJA,OTHER&productType=mobile&publicId=987654321`,
    },
  ])('asks about $case', ({ request, query }) => {
    service.validateAzureRestrictions(request).subscribe();
    const { urlWithParams } = http.expectOne(() => true).request;
    expect(urlWithParams.split('?')[1]).toBe(query);
  });

  it('an empty answer does not mean that no order is in flight', async () => {
    const request = buildRestrictionRequest(line({}), customer, 'other');
    const answer = firstValueFrom(service.validateAzureRestrictions(request));
    http.expectOne(() => true).flush(null);
    await expect(answer).rejects.toThrow('The reply says nothing.');
  });

  it.each<{ case: string; product?: object; data?: Record<string, DebtEntry[]>; overdue: number }>([
    {
      case: 'due yesterday',
      data: { invoiceList: [{ expiration: '1', dueDate: inDays(-1) }] },
      overdue: 1,
    },
    {
      case: 'due today',
      data: { invoiceList: [{ expiration: 1, dueDate: inDays(0) }] },
      overdue: 0,
    },
    {
      case: 'past and paid',
      data: { invoiceList: [{ expiration: 0, dueDate: inDays(-9) }] },
      overdue: 0,
    },
    {
      case: 'in the second list, after an empty first one',
      data: { recibosList: [], invoiceList: [{ expiration: 1, dueDate: inDays(-1) }] },
      overdue: 0,
    },
    { case: 'missing', overdue: 0 },
  ])('a bill that is $case counts $overdue', async ({ data, overdue }) => {
    const answer = firstValueFrom(
      service.validateDebtAndRestrictionAzure(
        buildRestrictionRequest(line({}), customer, 'other'),
        buildDebtQueryRequest(line({}), customer),
      ),
    );
    http.expectOne(({ url }) => url.endsWith('/consultdebts')).flush({ data });
    http.expectOne(({ url }) => url.includes('/restrictions')).flush({});
    expect((await answer).overdueReceipts).toBe(overdue);
  });
});

it.each<[string, RestrictionsReply, object]>([
  ['nothing', {}, { pendingType: 0, pendingTypeDesc: '', uniqueCode: '0', deuda: false }],
  [
    'an overdue bill',
    { overdueReceiptsHogar: 0, overdueReceipts: 1 },
    { pendingType: 0, pendingTypeDesc: 'pending_debt', deuda: true },
  ],
  [
    'an order beside an overdue bill',
    { overdueReceipts: 1, orders: [{ type: 1, uniqueCode: 'A-1' }, { type: 3 }] },
    { pendingType: 1, pendingTypeDesc: 'pending_suspension', uniqueCode: 'A-1', deuda: true },
  ],
  [
    'an order of a general kind',
    { orders: [{ type: 4 }] },
    { pendingType: 4, pendingTypeDesc: 'pending_process', uniqueCode: '0' },
  ],
  [
    'an unknown order',
    { orders: [{ type: 7 }] },
    { pendingType: 99, pendingTypeDesc: 'pending_process' },
  ],
])('turns a reply with %s into a verdict', (_, reply, verdict) => {
  expect(mapRestrictionResult(reply)).toMatchObject(verdict);
});
