import { Injectable } from '@angular/core';
import { environment } from '../../environments/environment';

/**
 * Encrypts texts for the back end of the streaming accounts: AES in CBC mode, written in hexadecimal. Key and
 * vector never change, so equal texts look equal.
 */
@Injectable({ providedIn: 'root' })
export class EncryptService {
  private readonly cipher = { name: 'AES-CBC', iv: fromHex(environment.keys.accounts.vector) };
  private key?: Promise<CryptoKey>;

  async encryptText(text: string): Promise<string> {
    const plain = new TextEncoder().encode(text);
    const bytes = await crypto.subtle.encrypt(this.cipher, await this.loadKey(), plain);
    return Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');
  }

  /** Decrypts a text; fails for one that was not encrypted here. */
  async decryptText(hex: string): Promise<string> {
    if (hex === '') return '';
    const bytes = await crypto.subtle.decrypt(this.cipher, await this.loadKey(), fromHex(hex));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  }

  private loadKey(): Promise<CryptoKey> {
    const { key } = environment.keys.accounts;
    return (this.key ??= crypto.subtle.importKey('raw', fromHex(key), this.cipher, false, [
      'encrypt',
      'decrypt',
    ]));
  }
}

function fromHex(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(text.match(/../g) ?? [], (pair) => parseInt(pair, 16));
}
