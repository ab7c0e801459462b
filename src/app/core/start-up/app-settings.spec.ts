import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppSettingsService } from './app-settings.service';

afterEach(() => vi.useRealTimers());

it.each([
  { failure: 'at once is asked for again', after: 100, requests: 2 },
  { failure: 'after a long wait has failed', after: 60_000, requests: 1 },
])('what was asked ahead and fails $failure', ({ after, requests }) => {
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
