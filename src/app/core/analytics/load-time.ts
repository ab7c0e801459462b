import { afterNextRender, inject } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { GtmDimensions } from './gtm.service';

/**
 * Starts a clock, and returns a function that reports how long a section has taken since then. The report says who the
 * customer is, and has the dimensions in `more`. A call with `dimensions` reports only these.
 */
export function loadTime(
  more?: GtmDimensions,
): (section: string, dimensions?: GtmDimensions, unit?: string) => Promise<void> {
  const analytics = inject(AnalyticsService);
  const start = performance.now();
  return (section, dimensions, unit = 'M') => {
    const time = `${Math.round(performance.now() - start)}${unit}`;
    return analytics.report({
      product: dimensions && null,
      gtm: ['tiempo de carga', section, time, dimensions ?? more],
    });
  };
}

/** Reports to the tag manager how long `section` takes from its creation until it shows. */
export function tellLoadTime(section: string): void {
  const tell = loadTime();
  afterNextRender(() => void tell(section));
}

/** Reports to monitoring how long a component takes from its creation until it shows. */
export function tellShown(component: string): void {
  const analytics = inject(AnalyticsService);
  const start = performance.now();
  afterNextRender(() => void analytics.report({ load: [component, performance.now() - start] }));
}
