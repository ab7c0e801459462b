import { filter, MonoTypeOperatorFunction, retry, switchMap, throwError, timer } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { isHandled } from './handled-error';

const PAUSE = 1000;

/**
 * Asks a question once more that got no answer, as soon as there is a network. For questions whose missing answer would
 * look like an answer.
 */
export const askedAgain = <T>(network: NetworkStatus): MonoTypeOperatorFunction<T> =>
  retry({
    count: 1,
    delay: (error: unknown) =>
      isHandled(error)
        ? throwError(() => error)
        : timer(PAUSE).pipe(
            switchMap(() => network.connected$),
            filter(Boolean),
          ),
  });
