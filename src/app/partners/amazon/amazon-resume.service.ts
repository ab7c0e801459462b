import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';

const RESUME = 'urlResumenVar';
/** Storage key of the line whose terms were accepted. */
const LINE = 'urlResumenLinea';

/**
 * Keeps the address that the partner returns for accepted terms, and that the confirmation sends back. While it is
 * kept, the terms count as accepted.
 */
@Injectable({ providedIn: 'root' })
export class AmazonResumeService {
  private readonly storage = inject(StorageService);

  urlOf(line: string): string | null {
    return this.storage.getData(LINE) === line ? this.storage.getData(RESUME) : null;
  }

  keep(url: string, line: string): void {
    this.storage.setData(RESUME, url);
    this.storage.setData(LINE, line);
  }

  /** Drops the address: the customer has to accept the terms again. */
  forget(): void {
    this.storage.removeData(RESUME);
  }
}
