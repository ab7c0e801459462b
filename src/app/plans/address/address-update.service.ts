import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, switchMap, tap } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { orFound } from '../../core/api/until-found';
import { Once } from '../../core/once';
import { ExternalService } from '../../orders/external.service';
import { PreSaleFailure, PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { getRequestUpdateAddressID } from '../../orders/sale-requests';
import { AddressRecord, ServiceAddressService } from './service-address.service';

/** How an update has ended. "refused": the address has to be corrected again. `failed` is the event for analytics. */
export type AddressUpdateEnd = 'updated' | 'refused' | { failed: string } | { error: unknown };

/** Changes the address of a home, if its services are available there. */
@Injectable({ providedIn: 'root' })
export class AddressUpdateService {
  private readonly preSale = inject(PreSaleService);
  private readonly externalService = inject(ExternalService);
  private readonly observability = inject(ObservabilityService);
  private readonly address = inject(ServiceAddressService);
  private readonly running = new Once<AddressUpdateEnd>();

  update({ place, currentAddress, newAddress }: AddressRecord): Observable<AddressUpdateEnd> {
    if (!newAddress || !place) return of({ failed: 'error_p5_update' });
    const { isValid } = newAddress;
    const { townCenterType } = currentAddress;
    const address = { ...newAddress, isValid: isValid === true || String(isValid) === '1' };
    return this.running.run(
      () =>
        this.preSale.run('addressUpdate', { site: [{ sites: { address } }], townCenterType }).pipe(
          switchMap(() => this.send(place, newAddress)),
          catchError((error: unknown): Observable<AddressUpdateEnd> => {
            if (!(error instanceof PreSaleFailure)) return of({ error });
            const step = error.step === 'start' ? 'salesid' : 'availability';
            return of({ failed: `error_p5_${step}` });
          }),
          // the address that the customer confirmed earlier is out of date now
          tap((end) => end === 'updated' && this.address.forgetConfirmed()),
        ),
      JSON.stringify([place, newAddress]),
    );
  }

  private send(
    place: string,
    newAddress: NonNullable<AddressRecord['newAddress']>,
  ): Observable<AddressUpdateEnd> {
    return defer(() => {
      const start = performance.now();
      const report = (error?: unknown) =>
        this.observability.registerPageAction(
          'Actualizar direccion',
          performance.now() - start,
          error,
        );
      const update$ = this.externalService
        .updateAddressId(place, getRequestUpdateAddressID(newAddress))
        .pipe(
          map(() => 'updated' as const),
          catchError((error: unknown) => {
            if (error instanceof HttpErrorResponse && error.status === 400)
              return of('refused' as const);
            throw error;
          }),
        );
      return update$.pipe(
        orFound<'updated' | 'refused'>({
          find: () => update$, // an update that arrives twice changes nothing more
          lost: (_, error) => {
            throw error;
          },
        }),
        tap((end) => end === 'updated' && report()),
        catchError((error: unknown): Observable<AddressUpdateEnd> => {
          if (isHandled(error)) return of({ error });
          report(error);
          return of({ failed: 'error_p5_update' });
        }),
      );
    });
  }
}
