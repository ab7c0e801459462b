import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { ProductWidget } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { MigrateFiberService } from '../../../plans/home/migrate-fiber.service';
import { PlanComponent } from './plan.component';

const widgets = [{ name: 'MigraFibraCampaign', status: true } as ProductWidget];
const fibre = (detailDescription: string, responseCode = '0') => ({
  responseCode,
  responseData: { bonoList: [{ detail: { detailDescription } }] },
});

describe('the move to fibre', () => {
  let http: HttpTestingController;
  const verdict = () => firstValueFrom(TestBed.inject(MigrateFiberService).getCanMigrate());
  const pick = (identifier: string, internetTechnology = 'HFC') =>
    TestBed.inject(ProductService).setDataSelectedProduct(
      {
        productID: 2,
        identifier,
        productName: '',
        status: 'active',
        values: { internetTechnology, productType: 'landline' },
      },
      { widgets },
    );
  const start = () => {
    const card = TestBed.createComponent(PlanComponent);
    card.detectChanges();
    return card;
  };
  const request = () => http.expectOne(({ url }) => url.endsWith('getAvailablePromotions'));

  beforeEach(() => {
    localStorage.clear();
    const route = { snapshot: { paramMap: convertToParamMap({}) } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ActivatedRoute, useValue: route },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    TestBed.inject(MigrateFiberService);
    pick('1');
  });
  afterEach(() => http.verify());

  it.each([
    [fibre('COBERTURATECNOLOGICA:FTTH'), true],
    [fibre('COBERTURATECNOLOGICA:HFC'), false],
    [fibre('COBERTURATECNOLOGICA:FTTH', '1280'), false],
    [{ responseCode: '1280', responseData: null }, false],
    [null, false],
  ])('after the answer %j it is possible: %s, and nobody asks again', async (reply, expected) => {
    start();
    const asked = request();
    expect(asked.request.body).toEqual({
      publicId: '1',
      productType: 'landline',
      billingMethod: 'hogar',
      debtStatus: false,
      marketingCampaingId: 'FIXED_MIGRATION_FTTH',
    });
    asked.flush(reply);
    expect(await verdict()).toBe(expected);
    start();
  });

  it('is not offered when the back end fails', async () => {
    start();
    request().flush(null, { status: 500, statusText: 'no' });
    expect(await verdict()).toBe(false);
  });

  it('is known even when the customer leaves the home before the answer', async () => {
    start().destroy();
    request().flush(fibre('COBERTURATECNOLOGICA:FTTH'));
    expect(await verdict()).toBe(true);
  });

  it('is never offered for another product than the one that was asked about', async () => {
    start();
    const late = request();
    pick('2');
    expect(late.cancelled).toBe(true);
    expect(await verdict()).toBeNull();
    start();
    request();
  });

  it('is not asked about for a home that is on fibre', () => {
    pick('3', 'FTTH');
    start();
  });
});
