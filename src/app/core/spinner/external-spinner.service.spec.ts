import { TestBed } from '@angular/core/testing';
import { ExternalSpinnerService } from './external-spinner.service';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a spinner that hides by itself leaves a later one alone', () => {
  const spinner = TestBed.inject(ExternalSpinnerService);
  spinner.showWithAutoHide$(1000);
  vi.advanceTimersByTime(500);
  spinner.showExternalSpinner$({ text: 'Otra página' });
  vi.advanceTimersByTime(1000);
  expect(spinner.isSpinnerShowing()).toBe(true);
});
