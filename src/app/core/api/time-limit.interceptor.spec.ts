import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ApiService } from './api.service';
import { timeLimitInterceptor } from './time-limit.interceptor';

it.each([
  { what: 'a question', isOrder: false, seconds: 60 },
  { what: 'an order', isOrder: true, seconds: 90 },
])('$what that nobody answers ends after $seconds seconds', ({ isOrder, seconds }) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([timeLimitInterceptor])),
      provideHttpClientTesting(),
    ],
  });
  const failed = vi.fn();
  const api = TestBed.inject(ApiService);
  api.setUrlExternallPath('/sent');
  api.execPostJsonAzure({}, { isOrder }).subscribe({ error: failed });
  const { request } = TestBed.inject(HttpTestingController).expectOne('/sent');
  vi.advanceTimersByTime(seconds * 1000 - 1);
  expect(failed).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 0, url: request.url }));
  vi.useRealTimers();
});
