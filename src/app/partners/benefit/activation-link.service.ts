import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { EncryptService } from '../encrypt.service';

const LINK = 'encryptedLink';
const LINE = 'encryptedLinkLine';

/**
 * Keeps the address of the partner's page where the customer makes an account: later replies of the back end may lack
 * it. Holds the address of one line at a time.
 */
@Injectable({ providedIn: 'root' })
export class ActivationLinkService {
  private readonly storage = inject(StorageService);
  private readonly encryptService = inject(EncryptService);

  async keep(line: string, link: string): Promise<void> {
    if (!link) return;
    this.storage.setData(LINK, await this.encryptService.encryptText(link));
    this.storage.setData(LINE, line);
  }

  /** Address that was kept for this line; empty when there is none. */
  async recall(line: string): Promise<string> {
    const hex = this.storage.getData(LINK);
    if (!hex || (this.storage.getData(LINE) ?? line) !== line) return '';
    return this.encryptService.decryptText(hex).catch(() => '');
  }
}
