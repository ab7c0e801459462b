import { AnalyticsService } from '../core/analytics/analytics.service';
import { GtmDimensions } from '../core/analytics/gtm.service';

/** Starts a clock, and returns a function that reports and returns how long `section` took. */
export function startClock(
  analytics: AnalyticsService,
  section: string,
  event: string,
  more?: GtmDimensions,
): () => string {
  const start = performance.now();
  return () => {
    const tiempo_carga = String(performance.now() - start);
    void analytics.report({
      firebaseBasic: [event, { tiempo_carga }],
      gtm: ['tiempo de carga', section, tiempo_carga, more],
    });
    return tiempo_carga;
  };
}
