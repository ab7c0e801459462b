import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { ContentFilePaths, ContentIndexKeys } from './constants/content-index';
import { contentStore } from './start-up/noted-settings';
import { StorageService } from './storage/storage.service';

const NO_CACHE = {
  'Cache-Control': 'no-cache, no-store, must-revalidate, post-check=0, pre-check=0',
  Pragma: 'no-cache',
  Expires: '0',
};

/** Texts, pictures and settings that the operator changes without a new version of the app. */
@Injectable({ providedIn: 'root' })
export class ContentService {
  private readonly storage = inject(StorageService);
  private readonly http = inject(HttpClient);

  /**
   * Loads a file of the remote content store. `productOrFile` is a product kind or the name of a file, and 0 for files
   * that are the same for all products.
   */
  getStorage<T>(
    productOrFile: number | string,
    key: keyof typeof ContentIndexKeys,
    widget = 0,
  ): Observable<T> {
    const file = ContentIndexKeys[key]
      .replace('{PRODUCT_ID}', String(productOrFile))
      .replace('{JSON_NAME}', String(productOrFile))
      .replace('{WIDGET_ID}', String(widget));
    const isFresh = key === 'STEPS_ONBOARDING' || key === 'OPTIONS_ONBOARDING';
    const headers = key === 'SECTION_QUESTION' || key === 'MAINTENANCE_WIDGET' ? NO_CACHE : {};
    const suffix = isFresh ? `?${Math.random()}` : '';
    return this.http.get<T>(this.contentBase(key) + file + suffix, { headers });
  }

  private contentBase(key: keyof typeof ContentIndexKeys): string {
    const { DEFAULT_STORAGE_URL, DEFAULT_BUCKET } = ContentFilePaths;
    const isShared = ['SALTO_CERO_INFO', 'DISNEY_BACKGROUND', 'ZUNFO_BACKGROUND'].includes(key);
    if (isShared && !environment.production)
      return environment.developmentContentUrl + DEFAULT_BUCKET;
    const word = environment.production ? 'prod' : environment.test ? 'cert' : 'dev';
    const base = contentStore(this.storage) || DEFAULT_STORAGE_URL;
    return base + DEFAULT_BUCKET.replace('dev', word);
  }
}
