import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { ExternalService } from '../../orders/external.service';
import { PenaltyService } from './penalty.service';

const HOUR = 3_600_000;

it.each([
  ['that is a day old', 24 * HOUR, '987654321', 7],
  ['that is a day and a minute old', 24 * HOUR + 60_000, '987654321', 9],
  ['of another line', HOUR, '999999999', 9],
  ['without a time', Number.NaN, '987654321', 9],
])('a stored penalty %s counts only for its line, and for a day', (...row) => {
  const [, age, phoneNumber, expected] = row;
  const getPenalties = ({ publicId }: { publicId: string }) =>
    publicId === '987654321' ? of([{ totalAmount: { amount: 9 } }]) : NEVER;
  TestBed.configureTestingModule({
    providers: [{ provide: ExternalService, useValue: { getPenalties } }],
  });
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 12) });
  const startDate = age ? new Date(Date.now() - age).toISOString() : '';
  const kept = { totalAmount: { amount: 7 }, startDate, phoneNumber };
  TestBed.inject(StorageService).setJsonData('responsePenalties', [kept]);
  const service = TestBed.inject(PenaltyService);
  service.load({ identifier: '987654321' } as SelectedProduct).subscribe();
  expect(service.amount()).toBe(expected);
  service.load({ identifier: '911111111' } as SelectedProduct).subscribe();
  expect(service.amount()).toBeNull(); // the penalty of the next line is not known yet
  vi.useRealTimers();
});
