import { GtmDimensions, GtmService } from './gtm.service';
import { tellLoadTime } from './load-time';

/** At which hour a payment or a top-up begins, as "9:5". */
export function tellStartHour(
  gtmService: GtmService,
  dimension4: string,
  dimensions: GtmDimensions = gtmService.customerDimensions(),
): Promise<void> {
  const now = new Date();
  const hour = `${now.getHours()}:${now.getMinutes()}`;
  return tellLoadTime(gtmService, 'hora inicio', hour, { ...dimensions, dimension4 });
}
