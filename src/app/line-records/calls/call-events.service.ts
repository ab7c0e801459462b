import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';

/** Reports what customers do to get the records of their calls. */
@Injectable({ providedIn: 'root' })
export class CallEventsService {
  private readonly analytics = inject(AnalyticsService);

  view(label: string, more?: GtmDimensions): void {
    this.push('pageview', 'view', label, more);
  }

  click(label: string, more?: GtmDimensions): void {
    this.push('trafico de llamadas', 'click', label, more);
  }

  push(category: string, action: string, label: string, more?: GtmDimensions): void {
    void this.analytics.report({ gtm: [category, action, label, more] });
  }

  /** Reports an event; `name` follows "trafico_llamadas_". */
  log(name: string, flow?: Readonly<Record<string, unknown>>): void {
    void this.analytics.report({ firebaseFlow: [`trafico_llamadas_${name}`, flow] });
  }
}
