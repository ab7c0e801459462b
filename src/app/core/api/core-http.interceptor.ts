import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { catchError, defer, from, map, Observable, switchMap, throwError } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { SendingService } from '../sending.service';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../spinner/external-spinner.service';
import { StartUpService } from '../start-up/start-up.service';
import { HandledError, isHandled } from './handled-error';
import { isNoRecord } from './no-record';
import { PURPOSE } from './purpose';
import { isUnanswered } from './unanswered';

interface BackEndException {
  exceptionDetails?: unknown;
  httpStatus?: number;
  exceptionText?: string;
}

/** True for requests that change or order something: they may have arrived although no answer came. */
const changesSomething = ({ context }: HttpRequest<unknown>) =>
  ['send', 'order'].includes(context.get(PURPOSE));

/**
 * Gives requests marked "require-auth" a valid bearer token, and turns replies that carry a back-end exception into
 * HTTP errors.
 */
@Injectable()
export class CoreHttpInterceptor implements HttpInterceptor {
  private readonly authLoginNative2Be = inject(AuthLoginNative2BeService);
  private readonly externalSpinnerSvc = inject(ExternalSpinnerService);
  private readonly injector = inject(Injector);
  private readonly startUp = inject(StartUpService);
  private readonly sending = inject(SendingService);
  private readonly network = inject(NetworkStatus);
  /** The token that has replaced a refused one. If the back end refuses this one, too, a third would not help. */
  private renewed: string | null = null;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (!request.headers.get('require-auth')) return this.normalised(this.send(request, next));
    return from(this.freshToken()).pipe(
      catchError((error: unknown) => {
        // the request never went out, so nobody has to look for its result: it fails as if the back end had refused it
        const isUnsent = changesSomething(request) && isUnanswered(error) && this.network.connected;
        throw isUnsent ? new HttpErrorResponse({ status: 401, url: request.url }) : error;
      }),
      switchMap((token) => {
        if (token) return this.normalised(this.authorised(request, next, token));
        const failed = () => new HandledError('Token refresh failed');
        // without a session the start does not open: somebody may be signing in
        return from(this.authLoginNative2Be.getRefreshToken()).pipe(
          switchMap((session) => {
            if (session === null) throw failed();
            // while the customer waits for the end of an order, the start stays closed: a later request opens it
            const { isSending, mayHaveArrived } = this.sending;
            if (isSending || mayHaveArrived || request.context.get(PURPOSE) === 'tell')
              throw new HttpErrorResponse({ status: 401, url: request.url });
            this.externalSpinnerSvc.hideExternalSpinner$();
            this.startUp.open();
            throw failed();
          }),
        );
      }),
    );
  }

  /** Sends the request. A token that the back end refuses is refreshed once, even if it has not expired. */
  private authorised(
    request: HttpRequest<unknown>,
    next: HttpHandler,
    token: string,
  ): Observable<HttpEvent<unknown>> {
    const send = (bearer: string) =>
      this.send(request.clone({ setHeaders: { authorization: `Bearer ${bearer}` } }), next);
    return send(token).pipe(
      catchError((error: unknown) => {
        const { status } = error as Partial<HttpErrorResponse>;
        if (status !== 401 || isNoRecord(error) || token === this.renewed)
          return throwError(() => error);
        return from(this.renew(token)).pipe(
          switchMap((renewed) => (renewed ? send(renewed) : throwError(() => error))),
        );
      }),
    );
  }

  /** Notes a request only when it goes out: one that still waits for its token cannot have arrived. */
  private send(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return defer(() => {
      if (changesSomething(request)) this.sending.note(request.context.get(PURPOSE) === 'order');
      return next.handle(request);
    });
  }

  /** A new token in place of the refused one; null when there is none. */
  private async renew(refused: string): Promise<string | null> {
    const session = this.authLoginNative2Be;
    // another request may have refreshed it already
    if ((await session.getAccessToken()) === refused) await session.refreshSession('poll');
    const token = await session.getAccessToken();
    if (token === refused) return null;
    this.renewed = token;
    return token;
  }

  /** The access token, refreshed when it has expired; null when that did not help. */
  private async freshToken(): Promise<string | null> {
    const session = this.authLoginNative2Be;
    if (!(await session.isTokenValid())) {
      // without a network the request fails here, and the network interceptor decides what follows
      if (!this.network.connected) throw new HttpErrorResponse({ status: 0 });
      const outcome = await session.refreshSession('poll');
      // no answer does not mean that the session has ended: only this request fails
      const error = typeof outcome === 'object' && outcome.error;
      if (isHandled(error) || isUnanswered(error)) throw error;
      if (!(await session.isTokenValid())) return null;
    }
    return session.getAccessToken();
  }

  private normalised(events$: Observable<HttpEvent<unknown>>): Observable<HttpEvent<unknown>> {
    return events$.pipe(
      map((event) => {
        const body = event instanceof HttpResponse ? (event.body as BackEndException | null) : null;
        const details = body?.exceptionDetails;
        const isEmpty = Array.isArray(details) ? !details.length : !details;
        if (isEmpty || !body?.httpStatus) return event;
        const { httpStatus: status, exceptionText: statusText } = body;
        throw new HttpErrorResponse({ error: body, status, statusText });
      }),
      catchError((error: unknown) => {
        if (!(error instanceof HandledError)) this.report(error).catch(() => undefined);
        return throwError(() => error);
      }),
    );
  }

  private async report(error: unknown): Promise<void> {
    // loaded late, because the start does not need the code of analytics
    const { AnalyticsService } = await import('../analytics/analytics.service');
    const analytics = this.injector.get(AnalyticsService);
    const { status, url } = error as Partial<HttpErrorResponse>;
    void analytics.report({ firebasePlain: ['internet-error', { status, url }] });
    const about = { http_url: url, http_code: status };
    if (!status) void analytics.report({ firebasePlain: ['no_conexion_error', about] });
  }
}
