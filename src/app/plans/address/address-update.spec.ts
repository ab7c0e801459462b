import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { ExternalService } from '../../orders/external.service';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { AddressUpdateService } from './address-update.service';
import { AddressRecord, ServiceAddressService } from './service-address.service';

it('gives two homes their corrected addresses one after the other, each its own', () => {
  const answers = [new Subject<unknown>(), new Subject<unknown>()];
  const updateAddressId = vi.fn((place: string) => answers[place === 'home 1' ? 0 : 1]);
  TestBed.configureTestingModule({
    providers: [
      { provide: PreSaleService, useValue: { run: () => of({}) } },
      { provide: ExternalService, useValue: { updateAddressId } },
      { provide: ObservabilityService, useValue: { registerPageAction: vi.fn() } },
      { provide: ServiceAddressService, useValue: { forgetConfirmed: vi.fn() } },
    ],
  });
  const service = TestBed.inject(AddressUpdateService);
  const correct = (place: string, streetName: string) =>
    service.update({ place, currentAddress: {}, newAddress: { streetName } } as AddressRecord);
  const sent = () =>
    updateAddressId.mock.calls.map((call: unknown[]) => [call[0], JSON.stringify(call[1])]);

  correct('home 1', 'LAS FLORES').subscribe();
  const end = vi.fn();
  correct('home 2', 'LOS PINOS').subscribe(end);
  expect(sent()).toEqual([['home 1', expect.stringContaining('LAS FLORES')]]);

  answers[0].next({});
  answers[0].complete();
  expect(sent()[1]).toEqual(['home 2', expect.stringContaining('LOS PINOS')]);
  answers[1].next({});
  answers[1].complete();
  expect(end).toHaveBeenCalledWith('updated');
});
