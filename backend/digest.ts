import {
  constants,
  createCipheriv,
  createDecipheriv,
  createPrivateKey,
  privateDecrypt,
} from 'node:crypto';
import { readFileSync } from 'node:fs';

const gateway = createPrivateKey(readFileSync(new URL('keys/gateway.pem', import.meta.url)));
const RANDOM = 32;
const KEY = 344;
const CLEAR_FIELDS = ['documentNumber', 'userId', 'mobilephoneormail'];

export interface Sealed {
  body: Record<string, unknown>;
  /** Encrypts the reply for the sender of the request. */
  seal: (reply: unknown) => string;
}

/** Decrypts the header in which a sign-in request carries its real body. Throws when it is not valid. */
export function openDigest(header: string, clearBody: unknown): Sealed {
  if (!/^[0-9a-f]{32}/.test(header)) throw new Error('no random part');
  const key = privateDecrypt(
    { key: gateway, padding: constants.RSA_PKCS1_OAEP_PADDING, oaepHash: 'sha256' },
    Buffer.from(header.slice(RANDOM, RANDOM + KEY), 'base64'),
  );
  const cipher = [`aes-${key.length * 8}-cbc`, key, key.subarray(0, 16)] as const;
  const opening = createDecipheriv(...cipher);
  const text = Buffer.concat([
    opening.update(Buffer.from(header.slice(RANDOM + KEY), 'base64')),
    opening.final(),
  ]).toString();
  const body = JSON.parse(text) as Record<string, unknown>;
  const masked = Object.entries(body).map(([k, v]) => [k, CLEAR_FIELDS.includes(k) ? v : '']);
  if (JSON.stringify(Object.fromEntries(masked)) !== JSON.stringify(clearBody))
    throw new Error('the clear body must have the same keys, and values only where they identify');
  return {
    body,
    seal: (reply) => {
      const sealing = createCipheriv(...cipher);
      return sealing.update(JSON.stringify(reply), 'utf8', 'base64') + sealing.final('base64');
    },
  };
}
