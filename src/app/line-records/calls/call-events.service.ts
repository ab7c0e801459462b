import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';

/** Reports what customers do to get the records of their calls. */
@Injectable({ providedIn: 'root' })
export class CallEventsService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  view(label: string, more?: GtmDimensions): void {
    this.push('pageview', 'view', label, more);
  }

  click(label: string, more?: GtmDimensions): void {
    this.push('trafico de llamadas', 'click', label, more);
  }

  push(category: string, action: string, label: string, more: GtmDimensions = {}): void {
    const dimensions = { ...this.gtmService.customerDimensions(), ...more };
    void this.gtmService.pushGTM(category, action, label, dimensions);
  }

  /** The names all begin alike. */
  log(name: string, flow: Readonly<Record<string, unknown>> = {}): void {
    this.firebaseAnalytics.setFirebaseDynamicDimensions(`trafico_llamadas_${name}`, flow);
  }
}
