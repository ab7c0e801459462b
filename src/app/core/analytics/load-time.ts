import { inject } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { GtmDimensions, GtmService } from './gtm.service';

/** How long `section` has taken, in milliseconds; a text goes out as it stands. */
export function tellLoadTime(
  gtmService: GtmService,
  section: string,
  time: number | string,
  dimensions: GtmDimensions = gtmService.customerDimensions(),
): Promise<void> {
  const text = typeof time === 'number' ? `${Math.round(time)}M` : time;
  return gtmService.pushGTM('tiempo de carga', section, text, dimensions);
}

/** Starts a clock. What it gives back tells how long `section` has taken since. */
export function loadTime(): (
  section: string,
  dimensions?: GtmDimensions,
  unit?: string,
) => Promise<void> {
  const analytics = inject(AnalyticsService);
  const start = performance.now();
  return (section, dimensions, unit = 'M') => {
    const time = `${Math.round(performance.now() - start)}${unit}`;
    return analytics.report({
      product: dimensions && null,
      gtm: ['tiempo de carga', section, time, dimensions],
    });
  };
}
