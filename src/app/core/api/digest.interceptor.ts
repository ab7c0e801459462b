import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpHeaders,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, concatMap, filter, from, Observable, switchMap } from 'rxjs';
import { LoginGatewayApiPaths } from '../constants/login-gateway-paths';
import { DigestKey, EncryptDecryptService } from './encrypt-decrypt.service';

const PROTECTED_PATHS = Object.values(LoginGatewayApiPaths);
/** Fields that stay readable in the body: the gateway finds the customer by them. */
const CLEAR_FIELDS = ['documentNumber', 'userId', 'mobilephoneormail'];

/**
 * Encrypts requests to the sign-in gateway. The real bodies of requests and replies travel in the header "X-Digest".
 */
@Injectable()
export class DigestInterceptor implements HttpInterceptor {
  private readonly encryptDecryptService = inject(EncryptDecryptService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isProtected =
      request.method === 'POST' &&
      request.body !== null &&
      PROTECTED_PATHS.some((path) => request.url.includes(path));
    if (!isProtected) return next.handle(request);

    return from(this.encryptDecryptService.getKey()).pipe(
      switchMap((key) =>
        from(this.seal(request, key)).pipe(
          switchMap((sealed) => next.handle(sealed)),
          filter((event) => event instanceof HttpResponse),
          concatMap(async (reply) =>
            reply.clone({ body: await this.getRawObjectFromHeader(reply.headers, key) }),
          ),
          catchError((error: unknown) => from(this.withBody(error, key))),
        ),
      ),
    );
  }

  private async seal(request: HttpRequest<unknown>, key: DigestKey): Promise<HttpRequest<unknown>> {
    // the encrypted and the readable body come from the same text, which has no undefined fields
    const text = JSON.stringify(request.body);
    const ciphertext = await this.encryptDecryptService.encryptUsingAES(text, key);
    const random = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
      byte.toString(16).padStart(2, '0'),
    ).join('');
    return request.clone({
      body: transformBodyToNewBody(JSON.parse(text) as object),
      setHeaders: { 'X-Digest': random + key.forGateway + ciphertext },
    });
  }

  private async getRawObjectFromHeader(headers: HttpHeaders, key: DigestKey): Promise<unknown> {
    const envelope = headers.get('X-Digest') ?? '';
    return JSON.parse(await this.encryptDecryptService.decryptUsingAES(envelope, key));
  }

  /** The reason of a refusal is encrypted, too. Where it cannot be read, the error stays as it is. */
  private async withBody(error: unknown, key: DigestKey): Promise<never> {
    if (!(error instanceof HttpErrorResponse) || error.status < 400 || error.status > 499)
      throw error;
    const body = await this.getRawObjectFromHeader(error.headers, key).catch(() => undefined);
    if (body === undefined) throw error;
    const { headers, status, statusText } = error;
    const url = error.url ?? undefined;
    throw new HttpErrorResponse({ error: body, headers, status, statusText, url });
  }
}

/** The readable body: the same keys in the same order, with empty values except for `CLEAR_FIELDS`. */
function transformBodyToNewBody(body: object): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [key, CLEAR_FIELDS.includes(key) ? value : '']),
  );
}
