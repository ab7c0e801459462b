import { Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';

/** Reports which campaign has brought a customer, and its success. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  async trackEvent({ code, revenue }: { code: string; revenue?: number | null }): Promise<boolean> {
    await tell('adjust', code, { revenue: revenue ?? 0, currency: 'PEN' }).catch(() => undefined);
    return true;
  }
}
