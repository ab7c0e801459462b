import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { networkInterceptor } from '../../core/api/network.interceptor';
import { SelectedProduct } from '../../core/products/product-records';
import { FaultRecordService } from '../fault-record.service';
import { FaultTicketService } from './fault-ticket.service';
import { resume, TicketTrayService } from './ticket-tray.service';

const product = (more: object) =>
  ({
    productID: 2,
    identifier: '12345678',
    subProducts: [{ productType: 'broadband', publicId: 'B-1' }],
    ...more,
  }) as SelectedProduct;

describe('the tray', () => {
  const opened: string[] = [];
  let http: HttpTestingController;

  beforeEach(() => {
    opened.length = 0;
    const nav = { navigateForward: (page: string) => Promise.resolve(!!opened.push(page)) };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([networkInterceptor])),
        provideHttpClientTesting(),
        { provide: NavController, useValue: nav },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  const wait = 'assistance-internet/internet-technical/7';
  const tv = 'assistance-tv/tv-technical/7';
  it.each([
    ['RESET', false, wait, false],
    ['RESET', true, tv, false],
    ['RESET_WIFI', false, wait, false],
    ['RESET_SOLVED', true, tv, true],
    ['REFRESH', true, tv, false],
    ['REFRESH_SOLVED', true, tv, true],
    ['RESET_TOTAL', false, 'assistance-movil/movil-technical-solved/7', false],
    ['WA_DEFAULT', false, 'assistance-whatsapp/7/OTROS', true],
    ['FAULT', true, 'assistance-fault/7', true],
    ['something new', false, 'assistance-fault/7', true],
  ])('leads from %s (television: %s) to %s', (status, isTv, page, isComplete) => {
    expect(resume(7, status, isTv)).toEqual({
      page: `/extranet/assistance-traza/${page}`,
      isComplete,
    });
  });

  it.each([
    ['the number of the product', {}, 'broadband', undefined, '12345678'],
    ['the service of a QOST home', { originSystem: 'QOST' }, 'broadband', undefined, 'B-1'],
    ['the line of a bundle', { originSystem: 'QOST' }, 'mobile', '987654321', '987654321'],
  ])('asks about %s', (_, more, involvement, publicId, reference) => {
    const customer = { documentType: 'DNI', documentNumber: '1' } as never;
    TestBed.inject(TicketTrayService)
      .consultaRetrieveTickets({
        product: product(more),
        customer,
        useCase: involvement === 'mobile' ? 'mobile' : 'LENTITUD',
        involvement,
        publicId,
      })
      .subscribe();
    const { urlWithParams } = http.expectOne(() => true).request;
    const useCase = involvement === 'mobile' ? 'NO_NAVEGA' : 'LENTITUD';
    expect(urlWithParams.split('?')[1]).toBe(
      `type=Diagnostico&involvement=${involvement}&reference=${reference}&nationalIdType=DNI&nationalId=1&useCase=${useCase}`,
    );
    expect(localStorage.getItem('usecase')).toBe(useCase);
  });

  it('fails without a request for a service that a QOST home lacks', () => {
    const failed = vi.fn();
    TestBed.inject(TicketTrayService)
      .consultaRetrieveTickets({
        product: product({ originSystem: 'QOST' }),
        customer: null,
        useCase: 'cableTv',
        involvement: 'cableTv',
      })
      .subscribe({ error: failed });
    expect(failed).toHaveBeenCalled();
    http.expectNone(() => true);
  });

  it('keeps how long a refresh has run, and forgets it for every other diagnosis', async () => {
    const tray = TestBed.inject(TicketTrayService);
    const additionalData = [{ key: 'TIME', value: '60' }];
    await tray.switchBandejaTicket({ ticketId: 7, ticketStatus: 'REFRESH', additionalData }, '/a');
    expect(localStorage.getItem('time_refresh')).toBe('60');
    await tray.switchBandejaTicket({}, '/start');
    expect(localStorage.getItem('time_refresh')).toBeNull();
    expect(opened.at(-1)).toBe('/start');
  });

  it.each([
    ['cableTv', 'tv/tv-progress'],
    ['broadband', 'internet/internet-progress/GPON'],
    ['mobile', 'movil/movil-progress-spinner'],
  ])('leads on from a running diagnosis: %s', async (involvement, page) => {
    const record = TestBed.inject(FaultRecordService);
    record.write('involvement', involvement);
    record.write('technology', 'FTTH');
    const tray = TestBed.inject(TicketTrayService);
    await tray.switchBandejaTicket({ ticketId: 9, ticketStatus: 'IN_PROGRESS' }, '/start');
    expect(opened).toEqual([`/extranet/assistance-traza/assistance-${page}`]);
    expect(record.read('ticketID')).toBe('9');
  });

  it('writes that the service works once there is a network, and again if the network is lost meanwhile', () => {
    vi.useFakeTimers();
    const network = (state: string) => window.dispatchEvent(new Event(state));
    const sent = () => http.match(({ method }) => method === 'PATCH');
    const tickets = TestBed.inject(FaultTicketService);
    network('offline');
    tickets.closeLater('7', 'SOLVED');
    vi.advanceTimersByTime(600_000);
    expect(sent()).toHaveLength(0);
    network('online');
    const [first] = sent();
    network('offline');
    first.error(new ProgressEvent('error'));
    vi.advanceTimersByTime(600_000);
    expect(sent()).toHaveLength(0);
    network('online');
    vi.advanceTimersByTime(3000);
    const [second] = sent();
    second.flush({});
    vi.advanceTimersByTime(600_000);
    expect(sent()).toHaveLength(0);
    vi.useRealTimers();
  });

  it('sends an update once for two taps, even when the page is left, and never to another path', () => {
    const tickets = TestBed.inject(FaultTicketService);
    tickets.actualizarTicketAverias('7/../8', 'SOLVED').subscribe().unsubscribe();
    tickets.actualizarTicketAverias('7/../8', 'SOLVED').subscribe();
    const { request, cancelled } = http.expectOne(({ method }) => method === 'PATCH');
    expect([request.url.split('/v1/')[1], cancelled]).toEqual(['tickets/7%2F..%2F8/SOLVED', false]);
    const failed = vi.fn();
    tickets.getTicketStatusAverias('..').subscribe({ error: failed });
    expect(failed).toHaveBeenCalled();
  });
});
