import { Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';

/** Sends events to the service that finds out which campaigns bring customers. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  async trackEvent({ code, revenue }: { code: string; revenue?: number | null }): Promise<boolean> {
    await tell('adjust', code, { revenue: revenue ?? 0, currency: 'PEN' }).catch(() => undefined);
    return true;
  }
}
