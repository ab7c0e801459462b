import { inject } from '@angular/core';
import { AnalyticsService, AppEvent } from '../../core/analytics/analytics.service';

/** Reports the events of a partner's video. Their category is nearly always the offer's title. */
export function benefitEvents() {
  const analytics = inject(AnalyticsService);
  return (
    gtm: AppEvent['gtm'],
    firebaseBasic?: AppEvent['firebaseBasic'],
    swrve?: AppEvent['swrve'],
  ) => void analytics.report({ gtm, firebaseBasic, swrve });
}

/** Time of day without leading zeros, as the dashboards have it: "9:5:7". */
export function plainTime(date = new Date()): string {
  return [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
}
