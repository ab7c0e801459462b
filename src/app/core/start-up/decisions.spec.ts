import { HttpErrorResponse } from '@angular/common/http';
import { isRefusal } from './start-up-sequence.service';
import { isOlderVersion } from './version';

it.each([
  { installed: '6.12.0', store: '7.0.0', isOlder: true },
  { installed: '1.10.2', store: '1.9.20', isOlder: false },
  { installed: '6.12.0', store: '6.12.0', isOlder: false },
  { installed: '6.12', store: '6.12.1', isOlder: true },
  { installed: '6.12', store: '', isOlder: false },
])('$installed is older than $store: $isOlder', ({ installed, store, isOlder }) => {
  expect(isOlderVersion(installed, store)).toBe(isOlder);
});

it.each([
  { status: 400, error: null, ends: true },
  { status: 404, error: { responseCode: '203' }, ends: true },
  { status: 404, error: { responseCode: 203 }, ends: true },
  { status: 404, error: { responseCode: '204' }, ends: false },
  { status: 500, error: { exceptionDetails: [{ description: 'Error 203' }] }, ends: true },
  { status: 500, error: {}, ends: false },
  { status: 503, error: null, ends: false },
  { status: 0, error: null, ends: false }, // no answer: the customer stays signed in
])('a refresh that fails with $status $error ends the session: $ends', ({ ends, ...reply }) => {
  expect(isRefusal(new HttpErrorResponse(reply))).toBe(ends);
});
