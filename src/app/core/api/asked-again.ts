import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { isHandled } from './handled-error';

const PAUSE = 1000;

/**
 * Asks a question once more that got no answer. For questions whose missing answer would look like an answer. Without a
 * network it gives up, because the repeated question would open the page about that.
 */
export const askedAgain = <T>(network: NetworkStatus): MonoTypeOperatorFunction<T> =>
  retry({
    count: 1,
    delay: (error: unknown) =>
      isHandled(error) || !network.connected ? throwError(() => error) : timer(PAUSE),
  });
