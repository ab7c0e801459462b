import { inject, Injectable } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { FoundAddress, Site, SiteAddress } from '../../orders/site-address';

/** The customer's choice to correct or to confirm the address, as analytics name it. */
export type AddressFlow = 'modificar direccion' | 'saltar y continuar';

export interface AddressArea {
  department: string;
  province: string;
  district: string;
}

/** Address of a home while it is checked and corrected. */
export interface AddressRecord {
  /** Id of the home's site. */
  place: string;
  currentProcessedAddress: { ubigeoResponse: AddressArea; currentDetailedAddress: string };
  currentAddress: SiteAddress;
  flowName?: AddressFlow;
  /** Address as the customer has corrected it. */
  newAddress?: FoundAddress;
}

/** Keeps a home's address for the pages that check and correct it, and the confirmed address for the offers. */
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

  /** Record of the selected home; null when it is about another home. */
  get current(): AddressRecord | null {
    const { current } = this.record;
    return current?.place === this.selectedProduct.current?.placeInstallID ? current : null;
  }

  get flowName(): string {
    return this.current?.flowName ?? '';
  }

  /** Starts a new record, without anything from an earlier visit. */
  begin(record: AddressRecord): void {
    this.record.store(record);
  }

  confirm(place: string, sites: Site[]): void {
    this.confirmed = { place, sites };
  }

  /** Forgets the confirmed address after a correction: the next offer loads it again. */
  forgetConfirmed(): void {
    this.confirmed = null;
  }

  /**
   * Returns the confirmed address only once, and only for its own home, because a technician goes there.
   */
  takeConfirmed(place: string | undefined): Site[] | null {
    const { confirmed } = this;
    this.confirmed = null;
    return confirmed?.place === place ? (confirmed?.sites ?? null) : null;
  }
}
