import { HttpResponse } from '@angular/common/http';
import { FormControl } from '@angular/forms';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { HandledError } from '../../core/api/handled-error';
import { rechargeNumberValidator } from './recharge-number-validator';
import { RechargeService } from './recharge.service';

function check(reply$: Observable<unknown>, left = new Subject<void>()) {
  const published: string[] = [];
  const service = { getSearchCustomer: () => reply$ } as unknown as RechargeService;
  const validator = rechargeNumberValidator(service, left, ({ response }) =>
    published.push(response),
  );
  return { number: new FormControl('987654321', null, validator), published, left };
}

it.each([
  [200, { codeStatus: '0' }, null, 'fine'],
  [200, { codeStatus: 0 }, 'noActive', 'noActive'],
  [200, { codeStatus: '1' }, 'noActive', 'noActive'],
  [200, null, 'erroServices', 'erroServices'],
  [404, null, 'noZelkoran', 'noZelkoran'],
  [0, null, 'erroServices', 'erroServices'],
  [500, null, 'erroServices', 'erroServices'],
])('a check with status %i and body %j gives the error %s', (status, body, key, told) => {
  const { number, published } = check(of(new HttpResponse<unknown>({ status, body })));
  expect(number.errors).toEqual(key && { [key]: true });
  expect(published).toEqual([told]);
});

it('says nothing of a number whose check was cut short', () => {
  const offline = check(throwError(() => new HandledError()));
  expect([offline.number.errors, offline.published]).toEqual([{ unchecked: true }, []]);
  const { number, published, left } = check(NEVER);
  expect(number.pending).toBe(true);
  left.next();
  expect([number.errors, published]).toEqual([{ unchecked: true }, []]);
});
