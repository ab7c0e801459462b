import { inject, Injectable } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { FoundAddress, Site, SiteAddress } from '../../orders/site-address';

/** Whether the customer has corrected the address, or has confirmed it. Analytics call it so. */
export type AddressFlow = 'modificar direccion' | 'saltar y continuar';

export interface AddressArea {
  department: string;
  province: string;
  district: string;
}

/** What the pages of a service's address hand on. */
export interface AddressRecord {
  /** The home's site. */
  place: string;
  currentProcessedAddress: { ubigeoResponse: AddressArea; currentDetailedAddress: string };
  currentAddress: SiteAddress;
  flowName?: AddressFlow;
  /** As the customer has corrected it. */
  newAddress?: FoundAddress;
}

/** The address of a home while it is checked and corrected, and the one that the customer has confirmed. */
@Injectable({ providedIn: 'root' })
export class ServiceAddressService {
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly record = new StoredValue<AddressRecord>(
    inject(StorageService),
    'updateAddressUtils',
  );
  private confirmed: { place: string; sites: Site[] } | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.record.reset();
      this.confirmed = null;
    });
  }

  /** Of the selected home. */
  get current(): AddressRecord | null {
    const { current } = this.record;
    return current?.place === this.selectedProduct.current?.placeInstallID ? current : null;
  }

  get flowName(): string {
    return this.current?.flowName ?? '';
  }

  /** Nothing of an earlier visit stays. */
  begin(record: AddressRecord): void {
    this.record.store(record);
  }

  change(more: Partial<AddressRecord>): void {
    const { current } = this;
    if (current) this.record.store({ ...current, ...more });
  }

  confirm(place: string, sites: Site[]): void {
    this.confirmed = { place, sites };
  }

  /** A correction: the next offer reads the address anew. */
  forgetConfirmed(): void {
    this.confirmed = null;
  }

  /** Once, and only for the home that it belongs to: a technician goes there. */
  takeConfirmed(place: string | undefined): Site[] | null {
    const { confirmed } = this;
    this.confirmed = null;
    return confirmed?.place === place ? (confirmed?.sites ?? null) : null;
  }
}
