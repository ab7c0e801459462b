import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerService } from '../../core/customer/customer.service';
import { SessionEvents } from '../../core/session/session-events';
import { AdvertisingService, AdvertisingTemplate } from './advertising.service';
import { DataAdvertisingService, HunterPopupData } from './data-advertising.service';

const template = (templateType: string, body: object | string, advertisingId = 'one') =>
  ({
    advertisingId,
    templateType,
    templateBody: typeof body === 'string' ? body : JSON.stringify(body),
  }) satisfies AdvertisingTemplate;
const popup = (advertisingId = 'one') =>
  template('POPUP_CARRUSEL', { titleTag: 'Oferta' }, advertisingId);

describe('advertising', () => {
  let service: AdvertisingService;
  let data: DataAdvertisingService;
  let http: HttpTestingController;
  const at = (time: string) => vi.setSystemTime(new Date(time));

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(AdvertisingService);
    data = TestBed.inject(DataAdvertisingService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2026-03-09T23:59:00', '2026-03-10T02:00:00.000', false],
    ['2026-03-09T23:59:00', '2026-03-10T02:00:00.001', true],
    ['2026-03-10T00:30:00', '2026-03-11T02:00:00.000', false],
    ['2026-03-10T00:30:00', '2026-03-11T02:00:00.001', true],
    ['2026-02-28T12:00:00', '2026-03-01T01:59:00', false],
  ])('asked at %s, the answer has expired at %s: %s', (asked, now, hasExpired) => {
    at(asked);
    service.checkAndPrepareDataFromService({ productID: 9 }, [template('OTHER', {})]);
    at(now);
    expect(service.validateExpirationDataFromAdvertising(9)).toBe(hasExpired);
    expect(service.validateExpirationDataFromAdvertising(11)).toBe(true); // another kind of product
  });

  it.each([
    { days: 3, now: '2026-03-13T17:59:59', shows: false },
    { days: 3, now: '2026-03-13T18:00:00', shows: true },
    { days: 3, now: '2026-03-10T18:00:01', id: 'another', shows: true },
    { days: 0, now: '2026-03-10T18:00:00', shows: true },
    { days: 30, now: '2026-04-09T17:59:00', shows: false },
  ])('closed on the 10th for $days days, shows at $now: $shows', ({ days, now, id, shows }) => {
    const open = vi.spyOn(service, 'showHunterPopUp').mockResolvedValue();
    at('2026-03-10T18:00:00');
    data.hideFor({ id: 'one' } as HunterPopupData, days);
    at(now);
    service.prepareDataAdvertising([popup(id)]);
    expect(open).toHaveBeenCalledTimes(shows ? 1 : 0);
    expect(data.dataPopup.value).toEqual({ titleTag: 'Oferta', id: id ?? 'one' });
  });

  it('removes the offers of the product before, and skips a template that is not JSON', () => {
    service.prepareDataAdvertising([template('HUNTER', { title: 'Canales' })]);
    service.prepareDataAdvertising([
      template('HUNTER', '{"title": "Can'),
      template('CARRUSEL_HOME', { contentReel: [] }),
    ]);
    expect(data.dataHunter.current).toBeNull();
    expect(data.dataCarruselHome.current).toEqual({ contentReel: [] });
  });

  it('asks once a day for each kind of product; an empty list for one clears the cache of all', () => {
    const customers = TestBed.inject(CustomerService);
    customers.setSelectedCustomer({
      ...CustomerService.defaultCustomer(),
      documentNumber: '1',
    });
    const refresh = (productID: number) => service.refresh({ productID }).subscribe();
    const answer = (body: AdvertisingTemplate[] | null) =>
      http.expectOne(({ url }) => url.includes('/advertises?documentNumber=1')).flush(body);
    const carousel = template('CARRUSEL_HOME', { contentReel: [] });

    refresh(9);
    answer([carousel]);
    refresh(11);
    answer(null);
    expect(data.dataCarruselHome.value).not.toBeNull(); // the offers stay after an empty reply
    refresh(9); // its answer is in the cache
    http.verify();
    refresh(11);
    answer([]);
    expect(data.dataCarruselHome.value).toBeNull();
    refresh(9);
    answer([carousel]);

    localStorage.clear();
    TestBed.inject(SessionEvents).ended$.next();
    expect(data.dataCarruselHome.current).toBeNull();
  });
});
