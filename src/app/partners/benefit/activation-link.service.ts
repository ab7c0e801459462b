import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { EncryptService } from '../encrypt.service';

const LINKS = 'encryptedLink';

/**
 * Keeps the address of the partner's page where the customer makes an account: later replies of the back end may lack
 * it. Each line has its own.
 */
@Injectable({ providedIn: 'root' })
export class ActivationLinkService {
  private readonly storage = inject(StorageService);
  private readonly encryptService = inject(EncryptService);

  async keep(line: string, link: string): Promise<void> {
    if (!link) return;
    const encrypted = await this.encryptService.encryptText(link);
    this.storage.setJsonData(LINKS, { ...this.links, [line]: encrypted });
  }

  /** Address that was kept for this line; empty when there is none. */
  async recall(line: string): Promise<string> {
    return this.encryptService.decryptText(this.links[line] ?? this.onlyLink).catch(() => '');
  }

  /** Earlier versions stored the last address alone, without its line. */
  private get onlyLink(): string {
    const text = this.storage.getData(LINKS) ?? '';
    return /^[\da-f]+$/.test(text) ? text : '';
  }

  private get links(): Readonly<Record<string, string>> {
    return this.storage.getJsonData(LINKS, 'record') ?? {};
  }
}
