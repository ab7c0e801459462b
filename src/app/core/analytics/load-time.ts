import { inject } from '@angular/core';
import { GtmDimensions, GtmService } from './gtm.service';

/** Starts a clock. What it gives back tells the tag manager how long `section` has taken since. */
export function loadTime(): (
  section: string,
  dimensions?: GtmDimensions,
  unit?: string,
) => Promise<void> {
  const gtmService = inject(GtmService);
  const start = performance.now();
  return (section, dimensions = gtmService.customerDimensions(), unit = 'M') => {
    const time = `${Math.round(performance.now() - start)}${unit}`;
    return gtmService.pushGTM('tiempo de carga', section, time, dimensions);
  };
}
