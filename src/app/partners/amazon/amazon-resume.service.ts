import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';

const RESUME = 'urlResumenVar';

/** What the partner gave for accepted terms: the subscription goes on with it. While it is here, they are accepted. */
@Injectable({ providedIn: 'root' })
export class AmazonResumeService {
  private readonly storage = inject(StorageService);

  get url(): string | null {
    return this.storage.getData(RESUME);
  }

  keep(url: string): void {
    this.storage.setData(RESUME, url);
  }

  /** The terms are asked for again. */
  forget(): void {
    this.storage.removeData(RESUME);
  }
}
