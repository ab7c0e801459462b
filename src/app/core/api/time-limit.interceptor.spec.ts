import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { timeLimitInterceptor } from './time-limit.interceptor';

it.each([
  { what: 'a question', url: '/debts', seconds: 60 },
  { what: 'an order', url: '/packagemobile', seconds: 90 },
])('$what that nobody answers ends after $seconds seconds', ({ url, seconds }) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([timeLimitInterceptor])),
      provideHttpClientTesting(),
    ],
  });
  const failed = vi.fn();
  TestBed.inject(HttpClient).post(url, {}).subscribe({ error: failed });
  const { request } = TestBed.inject(HttpTestingController).expectOne(url);
  vi.advanceTimersByTime(seconds * 1000 - 1);
  expect(failed).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 0, url: request.url }));
  vi.useRealTimers();
});
