import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { EncryptService } from '../encrypt.service';

const LINK = 'encryptedLink';
const LINE = 'encryptedLinkLine';

/**
 * The partner's page on which a customer makes an account, for the days on which the back end does not name
 * it. One line's at a time.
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

  /** Empty when there is none, or that of another line. */
  async recall(line: string): Promise<string> {
    const hex = this.storage.getData(LINK);
    if (!hex || (this.storage.getData(LINE) ?? line) !== line) return '';
    return this.encryptService.decryptText(hex).catch(() => '');
  }
}
