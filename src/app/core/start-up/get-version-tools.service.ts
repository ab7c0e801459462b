import { inject, Injectable } from '@angular/core';
import { StorageService } from '../storage/storage.service';
import { isOlderVersion } from './version';

/** What pages ask about versions. */
@Injectable({ providedIn: 'root' })
export class GetVersionToolsService {
  private readonly storage = inject(StorageService);

  /** Whether the customer may put the store's update off. */
  validateUpdate(): boolean {
    return this.storage.getData('update') === '1';
  }

  /** Whether the face scan of this phone is older than the settings require. */
  pluginVersionUpdate(pluginVersion: string): boolean {
    return isOlderVersion(pluginVersion, this.storage.getConfigDataKey('biometryversion') ?? '');
  }
}
