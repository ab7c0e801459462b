import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { StorageService } from '../storage/storage.service';
import { AppSettingsService } from './app-settings.service';
import { ApplicationStatusService } from './application-status.service';

afterEach(() => vi.useRealTimers());

it.each([
  { failure: 'at once are asked for again', after: 100, requests: 2 },
  { failure: 'after a long wait are not', after: 60_000, requests: 1 },
])('settings that were asked for ahead and fail $failure', ({ after, requests }) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const backEnd = TestBed.inject(HttpTestingController);
  const settings = TestBed.inject(AppSettingsService);
  const failed = vi.fn();
  settings.askAhead();
  settings.getMainApp().subscribe({ error: failed });
  vi.advanceTimersByTime(after);
  backEnd.expectOne(() => true).error(new ProgressEvent('error'));
  expect(backEnd.match(() => true)).toHaveLength(requests - 1);
  expect(failed).toHaveBeenCalledTimes(2 - requests);
});

it('reads switches that come as texts', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const storage = TestBed.inject(StorageService);
  const settings$ = firstValueFrom(TestBed.inject(AppSettingsService).getMainApp());
  const switches = { statusapp: '1', updateandroid: '1', loginoldandroid: '1' };
  TestBed.inject(HttpTestingController)
    .expectOne(() => true)
    .flush(switches);
  const status = await TestBed.inject(ApplicationStatusService).apply(await settings$);
  expect([status, storage.getData('update'), storage.getData('login')]).toEqual([
    'runs',
    '1',
    'loginP',
  ]);
});
