import { Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';

/** An AES key, and the form in which the sign-in gateway receives it. */
export interface DigestKey {
  readonly aes: CryptoKey;
  /** Initialisation vector: the key's first 16 bytes, as the gateway expects. */
  readonly vector: Uint8Array<ArrayBuffer>;
  /** The key, encrypted with the gateway's public key, as Base64. */
  readonly forGateway: string;
}

/** Encrypts requests to the sign-in gateway. The key lives in memory, for one run of the app. */
@Injectable({ providedIn: 'root' })
export class EncryptDecryptService {
  private key?: Promise<DigestKey>;

  /** Makes a new key for later requests. A reply is always read with the key of its own request. */
  generateAndSaveKey(): Promise<DigestKey> {
    return (this.key = newKey());
  }

  getKey(): Promise<DigestKey> {
    return this.key ?? this.generateAndSaveKey();
  }

  async encryptUsingAES(text: string, key: DigestKey): Promise<string> {
    const plain = new TextEncoder().encode(text);
    return toBase64(await crypto.subtle.encrypt(cbc(key), key.aes, plain));
  }

  async decryptUsingAES(ciphertext: string, key: DigestKey): Promise<string> {
    const plain = await crypto.subtle.decrypt(cbc(key), key.aes, fromBase64(ciphertext));
    return new TextDecoder().decode(plain);
  }
}

const cbc = (key: DigestKey) => ({ name: 'AES-CBC', iv: key.vector });

async function newKey(): Promise<DigestKey> {
  const bytes = crypto.getRandomValues(new Uint8Array(32));
  const [aes, gateway] = await Promise.all([
    crypto.subtle.importKey('raw', bytes, 'AES-CBC', false, ['encrypt', 'decrypt']),
    crypto.subtle.importKey(
      'spki',
      fromBase64(environment.keys.gatewayPublicKey),
      { name: 'RSA-OAEP', hash: 'SHA-256' },
      false,
      ['encrypt'],
    ),
  ]);
  const forGateway = toBase64(await crypto.subtle.encrypt({ name: 'RSA-OAEP' }, gateway, bytes));
  return { aes, vector: bytes.slice(0, 16), forGateway };
}

function toBase64(bytes: ArrayBuffer): string {
  return btoa(Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join(''));
}

function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (c) => c.charCodeAt(0));
}
