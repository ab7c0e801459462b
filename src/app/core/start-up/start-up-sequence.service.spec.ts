import { HttpErrorResponse } from '@angular/common/http';
import { isTokenUnknown } from './start-up-sequence.service';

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
  expect(isTokenUnknown(new HttpErrorResponse(reply))).toBe(ends);
});
