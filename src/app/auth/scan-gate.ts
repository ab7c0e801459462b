import { inject, signal } from '@angular/core';
import {
  catchError,
  defer,
  finalize,
  Observable,
  of,
  shareReplay,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { pageLeft, whileInView } from '../core/in-view';
import { LinkOpenerService } from '../core/links/link-opener.service';
import { ProductWidgetsService } from '../core/products/product-widgets.service';
import { GetVersionToolsService } from '../core/start-up/get-version-tools.service';
import { StorageService } from '../core/storage/storage.service';
import { FaceScan, hasFaceScan } from '../platform/operator-plugins';
import { BiometricFlow } from './biometric-records';
import { BiometricValidationService } from './biometric-validation.service';

/** Finds out whether the customer needs a face scan for a partner's offer, and whether the app can do it. */
export function scanGate(flow: BiometricFlow) {
  const links = inject(LinkOpenerService);
  const storage = inject(StorageService);
  const versions = inject(GetVersionToolsService);
  const productWidgets = inject(ProductWidgetsService);
  const biometrics = inject(BiometricValidationService);
  const left = pageLeft();
  /** True when this phone's face scan is too old: the app has to be updated first. */
  const isOutdated = signal(false);
  const isPending = signal(false);

  const isOld = async () => {
    if (!hasFaceScan()) return false;
    const { version } = await FaceScan.getVersion();
    return versions.pluginVersionUpdate(version);
  };

  // asked as soon as the page shows, so that a tap need not wait; a failure means yes
  const needsScan$ = defer(() => productWidgets.ofSelected()).pipe(
    switchMap((product) => biometrics.checkBiometrics(product, flow)),
    catchError(() => of(true)),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  whileInView(() => needsScan$.subscribe());
  whileInView(() =>
    defer(() => isOld())
      .pipe(catchError(() => of(false)))
      .subscribe((is) => isOutdated.set(is)),
  );

  return {
    isOutdated: isOutdated.asReadonly(),
    isPending: isPending.asReadonly(),
    openAppStore: () => links.open(storage.getConfigDataKey('urlStore')),
    /**
     * Tells whether a scan is needed, as soon as that is known. Completes without a value when the page is left, or
     * when an earlier tap still waits.
     */
    needsScan: (): Observable<boolean> =>
      defer(() => {
        if (isPending()) return of<boolean>();
        isPending.set(true);
        return needsScan$.pipe(
          take(1),
          takeUntil(left),
          finalize(() => isPending.set(false)),
        );
      }),
  };
}
