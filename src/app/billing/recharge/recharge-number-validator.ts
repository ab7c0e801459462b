import { AsyncValidatorFn } from '@angular/forms';
import { catchError, defaultIfEmpty, map, Observable, of, takeUntil, tap } from 'rxjs';
import { RechargeService } from './recharge.service';

/** What the back end says of a number. */
export interface NumberCheckResult {
  /**
   * "fine": the line can be topped up. "noActive": it is not active. "noZelkoran": it belongs to another operator.
   * "erroServices": the check has failed, and says nothing of the number.
   */
  response: 'fine' | 'noActive' | 'noZelkoran' | 'erroServices';
  phone_recharge: string;
  analyticsCode: string;
  correlationId: string;
}

/** Error of a number whose check was cut short: it has to run again. */
export const UNCHECKED = 'unchecked';

/**
 * Asks the back end whether a number can be topped up. `publish` gets the result, unless the number in the field has
 * changed meanwhile.
 */
export function rechargeNumberValidator(
  rechargeService: RechargeService,
  left: Observable<unknown>,
  publish: (result: NumberCheckResult) => void,
): AsyncValidatorFn {
  return ({ value }) => {
    const phone_recharge = value as string;
    return rechargeService.getSearchCustomer({ phone: phone_recharge }).pipe(
      map(({ status, body }): NumberCheckResult => {
        const { codeStatus, analyticsCode = '', correlationId = '' } = body ?? {};
        const known = codeStatus === '0' ? 'fine' : 'noActive';
        const hasFailed = status === 0 || status >= 500 || (status === 200 && !body);
        const response = hasFailed ? 'erroServices' : status === 200 ? known : 'noZelkoran';
        return { response, phone_recharge, analyticsCode, correlationId };
      }),
      tap(publish),
      map(({ response }) => (response === 'fine' ? null : { [response]: true })),
      catchError(() => of({ [UNCHECKED]: true })), // an error page shows already
      takeUntil(left),
      defaultIfEmpty({ [UNCHECKED]: true }),
    );
  };
}
