import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ApiService } from './api.service';
import { timeLimitInterceptor } from './time-limit.interceptor';

it.each([
  { request: 'a question', purpose: 'ask', seconds: 60 },
  { request: 'an order', purpose: 'order', seconds: 90 },
] as const)('$request that nobody answers ends after $seconds seconds', ({ purpose, seconds }) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([timeLimitInterceptor])),
      provideHttpClientTesting(),
    ],
  });
  const failed = vi.fn();
  const api = TestBed.inject(ApiService);
  api.setUrlExternallPath('/sent').execPostJsonAzure({}, purpose).subscribe({ error: failed });
  const { request } = TestBed.inject(HttpTestingController).expectOne('/sent');
  vi.advanceTimersByTime(seconds * 1000 - 1);
  expect(failed).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 0, url: request.url }));
  vi.useRealTimers();
});
