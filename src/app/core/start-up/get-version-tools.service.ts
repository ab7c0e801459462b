import { inject, Injectable } from '@angular/core';
import { StorageService } from '../storage/storage.service';
import { isOlderVersion } from './version';

/** Compares versions for pages. */
@Injectable({ providedIn: 'root' })
export class GetVersionToolsService {
  private readonly storage = inject(StorageService);

  /** True when the customer may put off an update of the app. */
  validateUpdate(): boolean {
    return this.storage.getData('update') === '1';
  }

  /** True when this phone's face scan is older than the settings require. */
  pluginVersionUpdate(pluginVersion: string): boolean {
    return isOlderVersion(pluginVersion, this.storage.getConfigDataKey('biometryversion') ?? '');
  }
}
