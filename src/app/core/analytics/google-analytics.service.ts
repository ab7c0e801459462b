import { Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';
import { customerTypeLabel } from './customer-type';

/** Plain Google Analytics events. */
@Injectable({ providedIn: 'root' })
export class GoogleAnalyticsService {
  trackEvent(
    event: readonly unknown[] = ['', ''],
    dimensions: readonly [number, unknown][] = [],
  ): void {
    void tell('ga', 'event', event);
    for (const dimension of dimensions) void tell('ga', 'dimension', dimension);
  }

  getCustomerType(productID: number | undefined, home = false): string {
    return customerTypeLabel(productID, home);
  }
}
