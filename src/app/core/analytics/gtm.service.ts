import { inject, Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';
import { CustomerService } from '../customer/customer.service';
import { ContractedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { customerType } from './customer-type';

/** "dimension" and its number; 1 is the document, 2 the customer type, 3 the line, 5 the product name. */
export type GtmDimensions = Readonly<Record<string, unknown>>;

/** Sends events to the tag manager. A failure never reaches the page, and no call waits for a network. */
@Injectable({ providedIn: 'root' })
export class GtmService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  /** Sends the event, then its dimensions, before any other event: dashboards rely on this order. */
  async pushGTM(
    category: string,
    action: string,
    label: string,
    dimensions: GtmDimensions = {},
  ): Promise<void> {
    const sent = [tell('ga', 'event', [category, action, label])];
    for (const [key, value] of Object.entries(dimensions)) {
      const rest = key.replace('dimension', '');
      if (rest && !Number.isNaN(Number(rest)))
        sent.push(tell('ga', 'dimension', [Number(rest), value]));
      else this.errorGTM(category, action, rest);
    }
    await Promise.all(sent).catch((error: unknown) => this.errorGTM(category, action, error));
  }

  errorGTM(category: string, action: string, detail: unknown): void {
    void tell('ga', 'event', [category, action, 'errorGTM']).catch(() => undefined);
    void tell('ga', 'dimension', [15, detail]).catch(() => undefined);
  }

  /** Dimensions 1 to 3, which nearly every event has; empty without a customer or a product. */
  customerDimensions(
    product: Pick<ContractedProduct, 'productID' | 'identifier'> | null = this.productService
      .selectedProduct.current,
  ): GtmDimensions {
    const customer = this.customerService.selectedCustomer.current;
    if (!customer || !product) return {};
    return {
      dimension1: customer.documentNumber,
      dimension2: customerType(product),
      dimension3: product.identifier,
    };
  }
}
