import { AppEvent } from './analytics.service';
import { GtmDimensions, GtmService } from './gtm.service';
import { tellLoadTime } from './load-time';

/** At which hour a payment or a top-up begins, as "9:5". */
export function startHour(dimension4: string): AppEvent['gtm'] {
  const now = new Date();
  const hour = `${now.getHours()}:${now.getMinutes()}`;
  return ['tiempo de carga', 'hora inicio', hour, { dimension4 }];
}

/** The same to the tag manager itself. */
export function tellStartHour(
  gtmService: GtmService,
  dimension4: string,
  dimensions: GtmDimensions = gtmService.customerDimensions(),
): Promise<void> {
  const now = new Date();
  const hour = `${now.getHours()}:${now.getMinutes()}`;
  return tellLoadTime(gtmService, 'hora inicio', hour, { ...dimensions, dimension4 });
}
