import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { readAzure } from '../../core/api/azure-read';
import { listOf, recordReply } from '../../core/api/record-reply';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { isAmount } from '../../shared/pipes/soles.pipe';
import { PackageCatalogItem } from './package-records';
import { PackageTypeItem } from './package-type';

/** Loads the packages that a line may buy, by category. */
@Injectable({ providedIn: 'root' })
export class PackageCatalogueService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);

  readonly packageAvailable = new StoredValue<PackageTypeItem[]>(
    this.storage,
    'packageAvailable',
    [],
  );
  /** `porder` of the category whose packages show. */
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

  getPackages(): Observable<PackageTypeItem[]> {
    return readAzure<{ packageTypes?: PackageTypeItem[] } | null>(
      this.apiService,
      'api-ne-customermanagement-offerconvergent-oc/v1/packagetypes',
    ).pipe(
      recordReply(),
      map((reply) => listOf(reply?.packageTypes)),
    );
  }

  getPackageDetail({ phone }: { phone: string }): Observable<PackageCatalogItem[]> {
    return readAzure<{ packageCatalog?: PackageCatalogItem[] } | null>(
      this.apiService,
      'api-ne-customermanagement-offerconvergent-oc/v1/packagemobilecatalog',
      { phone },
    ).pipe(
      recordReply(),
      // a package without a price cannot be bought
      map((reply) => listOf(reply?.packageCatalog).filter(({ amount }) => isAmount(amount))),
    );
  }
}
