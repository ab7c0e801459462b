import { afterNextRender, inject } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { GtmDimensions } from './gtm.service';

/**
 * Starts a clock. What it gives back tells how long `section` has taken since: with `more` beside who it is,
 * or with its own dimensions alone.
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

/** Tells how long `section` takes from its making until it shows. */
export function tellLoadTime(section: string): void {
  const tell = loadTime();
  afterNextRender(() => void tell(section));
}

/** Tells monitoring how long a component takes from its making until it shows. */
export function tellShown(component: string): void {
  const analytics = inject(AnalyticsService);
  const start = performance.now();
  afterNextRender(() => void analytics.report({ load: [component, performance.now() - start] }));
}
