import { createHmac, randomUUID } from 'node:crypto';
import type { Customer } from './customer.ts';

const MINUTES = 60;
const SECRET = 'only this stand-in signs and checks with it';

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', SECRET).update(text).digest('base64url');

/** Signed token. No two are alike, not even in the same second. */
function token(claims: object): string {
  const text = `${encode({ alg: 'HS256' })}.${encode({ ...claims, jti: randomUUID() })}`;
  return `${text}.${sign(text)}`;
}

interface Claims {
  sub: string;
  exp: number;
  use: 'access' | 'refresh';
}

/** Claims of a token that this back end has issued and that is still valid. */
export function readToken(text: string, use: Claims['use']): Claims | undefined {
  const [head, payload, signature] = text.split('.');
  if (!payload || signature !== sign(`${head}.${payload}`)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims;
  return claims.use === use && claims.exp > Date.now() / 1000 ? claims : undefined;
}

/** Token that a sign-in returns: it tells who the customer is, and holds the tokens for everything else. */
export function signInToken(
  customer: Customer,
  { accessMethod = 'document', accessSeconds = 15 * MINUTES } = {},
): string {
  const now = Math.floor(Date.now() / 1000);
  const { documentNumber: sub, documentType, firstName, lastName, phone, email } = customer;
  return token({
    sub,
    documentType,
    fullName: `${firstName} ${lastName}`,
    firstName,
    lastName,
    phone,
    mailUser: email,
    accessMethod,
    iat: now,
    exp: now + 60 * MINUTES,
    accessTokenAzure: token({ sub, use: 'access', iat: now, exp: now + accessSeconds }),
    refreshTokenAzure: token({ sub, use: 'refresh', iat: now, exp: now + 30 * 24 * 60 * MINUTES }),
  });
}
