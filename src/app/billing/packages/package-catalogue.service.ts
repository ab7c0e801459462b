import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { readAzure } from '../../core/api/azure-read';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { PackageApiPaths } from '../api-paths';
import { PackageTypeItem } from './package-type';

/** The packages that a line may buy, by category. */
@Injectable({ providedIn: 'root' })
export class PackageCatalogueService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);

  readonly packageAvailable = new StoredValue<PackageTypeItem[]>(
    this.storage,
    'packageAvailable',
    [],
  );
  /** Which category of packages shows: its `porder`. */
  readonly packageActivated = new StoredValue<string>(
    this.storage,
    'packageActivated',
    null,
    'text',
  );

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.packageAvailable.reset();
      this.packageActivated.reset();
    });
  }

  setPackageAvailable(packages: PackageTypeItem[]): void {
    this.packageAvailable.store(packages);
  }

  setPackageActivated(category: string): void {
    this.packageActivated.store(category);
  }

  getPackages<T>(): Observable<T> {
    return readAzure(this.apiService, PackageApiPaths.getPackagesAz);
  }

  getPackageDetail<T>({ phone }: { phone: string }): Observable<T> {
    return readAzure(this.apiService, PackageApiPaths.getPackageDetailAz, { phone });
  }
}
