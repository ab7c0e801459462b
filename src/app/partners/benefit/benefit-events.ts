import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';

/** What the pages of a partner's video report of the selected line. */
export function benefitEvents() {
  const analytics = inject(AnalyticsService);
  return {
    /** The category is the offer's title, nearly always. */
    tell: (category: string, action: string, label: string, more?: GtmDimensions) =>
      void analytics.report({ gtm: [category, action, label, more] }),
    log: (event: string, more?: Record<string, unknown>) =>
      void analytics.report({ firebaseBasic: [event, more] }),
  };
}

/** The hour as the dashboards know it: "9:5:7". */
export function plainTime(date = new Date()): string {
  return [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
}
