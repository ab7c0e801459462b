import { inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, filter, map, Observable, of } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { toLimaIso } from '../../core/date-formats';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { ExternalService } from '../../orders/external.service';
import { Penalty } from '../../orders/sale-replies';

const KEY = 'responsePenalties';
const DAY = 24 * 3_600_000;

/** Stored penalty, with the time of the answer and its line. */
type KeptPenalty = Penalty & { startDate?: string; phoneNumber?: string };

/** Failure to learn the penalty, for analytics. */
export interface PenaltyFailure {
  code: 'PEN-001' | 'PEN-002';
  description: string;
  detail: string;
}

/** Loads the amount that the customer pays for leaving the plan early. No step waits for the answer. */
@Injectable({ providedIn: 'root' })
export class PenaltyService {
  private readonly storage = inject(StorageService);
  private readonly externalService = inject(ExternalService);
  private readonly observabilityService = inject(ObservabilityService);

  private readonly state = signal<number | null>(null);
  /** Amount in soles; null while unknown. */
  readonly amount = this.state.asReadonly();

  /** Asks once a day for each line, and sets `amount`. The observable emits only failures. */
  load({ identifier }: SelectedProduct): Observable<PenaltyFailure> {
    this.state.set(null);
    const [kept] = this.storage.getJsonData<KeptPenalty[]>(KEY, 'list') ?? [];
    const age = Date.now() - Date.parse(kept?.startDate ?? '');
    if (kept?.phoneNumber === identifier && age <= DAY && this.setAmount(kept)) return EMPTY;
    this.storage.removeData(KEY);
    const start = performance.now();
    const report = (error?: unknown) => {
      if (error) this.observabilityService.recordError(error);
      const time = performance.now() - start;
      this.observabilityService.registerPageAction('capl penalties', time, error);
    };
    return this.externalService
      .getPenalties({ publicId: identifier, type: 'mobile', transactionType: 'CAPL' })
      .pipe(
        map((reply): PenaltyFailure | null => {
          const first = Array.isArray(reply) ? reply[0] : null;
          if (!this.setAmount(first)) {
            report(new Error('The penalty has no amount.'));
            return {
              code: 'PEN-002',
              description: 'Error servicio penalidad',
              detail: 'Error al leer el servicio de penalidad',
            };
          }
          report();
          const startDate = toLimaIso();
          this.storage.setJsonData(KEY, [{ ...first, startDate, phoneNumber: identifier }]);
          return null;
        }),
        catchError((error: unknown) => {
          if (isHandled(error)) return EMPTY;
          report(error);
          const detail = (error as Partial<Error>).message ?? 'Error penalidad';
          return of({ code: 'PEN-001', description: 'Error servicio penalidad', detail } as const);
        }),
        filter((failure) => !!failure),
      );
  }

  private setAmount(penalty: Penalty | null | undefined): boolean {
    const amount = Number(penalty?.totalAmount?.amount ?? Number.NaN);
    if (Number.isNaN(amount)) return false;
    this.state.set(Math.max(amount, 0));
    return true;
  }
}
