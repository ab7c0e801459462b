import { inject, Injectable } from '@angular/core';
import { CustomerService } from '../core/customer/customer.service';
import { anotherPicked } from '../core/last-pick';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { JoiningLine, LmaCustomerRequest, LmaOffer } from './lma-records';

/** Owner of a bundle, and its lines. The back end knows the bundle by its first line. */
export interface LmaHolder extends LmaCustomerRequest {
  firstName: string;
  lastName: string;
  lines: readonly string[];
}

/** The holder's own line that is to join. */
export interface JoiningPlan {
  phone: string;
  /** Record that the back end wants back with the line. */
  customer: unknown;
  data?: unknown;
  /** Plan that the line has now. */
  now?: {
    plan: string;
    price: string;
    penalty: string;
    ciclyBilling: string;
    /** Day of the renewal: "05 de marzo". */
    renewal: string;
  };
  offer?: LmaOffer;
}

/** Line or invitation that a question is about. */
export interface AskedLine {
  phone: string;
  name?: string;
  /** Documents and token of an invitation. */
  documentType?: string;
  documentNumber?: string;
  token?: string;
}

/** Data that the pages of the additional lines pass to each other. */
interface LmaRecord {
  /** Label of the chosen way to add a line. */
  way?: string;
  joining?: JoiningPlan;
  asked?: AskedLine;
  /** Number that was invited last; missing when the holder has asked for a line of their own. */
  invited?: string;
  /** Address of the page where an error came up. */
  errorBack?: string;
}

/** Keeps the data of the flow, until the flow begins again or another product is picked. */
@Injectable({ providedIn: 'root' })
export class FlowRecord {
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly record = new StoredValue<LmaRecord>(inject(StorageService), 'lmaFlow');
  /** Holder from the test form in `login/`, which production builds do not have. */
  triedAs: LmaHolder | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.record.reset());
    anotherPicked(this.productService.picked$).subscribe(() => this.record.remove());
  }

  get current(): LmaRecord {
    return this.record.current ?? {};
  }

  keep(more: LmaRecord): void {
    this.record.store({ ...this.current, ...more });
  }

  begin(): void {
    this.record.remove();
  }

  /** Holder of the selected bundle; null without one. */
  get holder(): LmaHolder | null {
    const customer = this.customerService.selectedCustomer.current;
    const lines = linesOf(this.productService.selectedProduct.current);
    if (this.triedAs) return this.triedAs;
    if (!customer?.documentNumber || !lines.length) return null;
    return {
      documentType: customer.documentType,
      documentNumber: customer.documentNumber,
      phoneJX: lines[0],
      firstName: (customer.firstName ?? '').split(' ')[0],
      lastName: customer.lastName ?? '',
      lines,
    };
  }

  /** Fields about the holder that every request needs. */
  holderFields(): LmaCustomerRequest {
    const { documentType = '', documentNumber = '', phoneJX = '' } = this.holder ?? {};
    return { documentType, documentNumber, phoneJX };
  }

  /** Chosen line, with the records that the order has to send back. */
  joiningLine(): JoiningLine {
    const { phone = '', customer = null, data = null, now } = this.current.joining ?? {};
    return { ...this.holderFields(), phone, ciclyBilling: now?.ciclyBilling ?? '', data, customer };
  }
}

const linesOf = (product: SelectedProduct | null): string[] =>
  isBundleProduct(product) ? (product?.phonesList ?? []).map(({ identifier }) => identifier) : [];
