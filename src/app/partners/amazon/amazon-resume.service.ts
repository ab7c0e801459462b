import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';

const RESUME = 'urlResumenVar';
/** The line whose terms they were. */
const LINE = 'urlResumenLinea';

/** What the partner gave for accepted terms: the subscription goes on with it. While it is here, they are accepted. */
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

  /** The terms are asked for again. */
  forget(): void {
    this.storage.removeData(RESUME);
  }
}
