import { inject, Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';
import { recordBody } from '../../core/api/record-reply';
import { EmailCodeLimiter } from '../../core/email-code-limiter';
import { Once } from '../../core/once';
import { CodeFlow } from './code-flow';
import { TokenRequestsService } from './token-requests.service';

/** Result of asking for a code. "waiting": it is too early for another code to this address. */
export type CodeSending = 'sent' | 'waiting' | 'blocked';
export type CodeCheck = 'right' | 'wrong' | 'blocked';

/**
 * Proves an e-mail address by a code. Each code that was sent or tried counts, also when the customer has left the
 * page; a failed request does not. After "blocked" the page tells the customer, with `blockNotice()`.
 */
@Injectable({ providedIn: 'root' })
export class EmailCodeService {
  private readonly requests = inject(TokenRequestsService);
  private readonly limiter = inject(EmailCodeLimiter);
  private readonly sending = new Once<CodeSending>();
  private readonly checking = new Once<CodeCheck>((outcome) => outcome === 'wrong');

  /** Sends a code, unless it is too early for another one. `wait` runs the request, and may show a loader meanwhile. */
  ask(
    flow: CodeFlow,
    email: string,
    wait = (send: () => Observable<CodeSending>) => send(),
  ): Observable<CodeSending> {
    const { blockEmail } = flow;
    if (this.limiter.isBlocked(flow) || !this.limiter.chancesLeft(blockEmail)) {
      this.limiter.block(blockEmail);
      return of('blocked');
    }
    if (this.limiter.secondsToWait(flow, email)) return of('waiting');
    return wait(() =>
      this.sending.run(
        () =>
          this.requests.generateToken(email, flow).pipe(
            map(() => {
              this.limiter.use(blockEmail);
              this.limiter.startWait(flow, email);
              return 'sent' as const;
            }),
          ),
        `${blockEmail} ${email} ${flow.line}`,
      ),
    );
  }

  check(flow: CodeFlow, code: string): Observable<CodeCheck> {
    const { blockToken } = flow;
    return this.checking.run(
      () =>
        this.requests.validateToken(code, flow).pipe(
          recordBody(),
          map(({ body }) => {
            if (Number(body?.resultCode) === 1) {
              if (this.limiter.use(blockToken)) return 'wrong';
              this.limiter.block(blockToken);
              return 'blocked';
            }
            this.limiter.renew(blockToken);
            // the code is used up: who goes back needs another one
            this.limiter.endWait(flow);
            return 'right';
          }),
        ),
      `${blockToken} ${code}`,
    );
  }
}
