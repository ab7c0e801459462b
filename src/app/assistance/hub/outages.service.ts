import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { query } from '../../core/api/query';
import { toLimaIso } from '../../core/date-formats';
import { inLima, localDay } from '../../core/dates';
import { ProactiveNotice } from '../../core/modal/modal.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes as P } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';

interface ServiceProblem {
  creationDate?: string;
  category?: ProactiveNotice['category'];
}

interface ChangeRequest {
  requestType?: string;
  plannedStartTime?: string;
  plannedEndTime?: string;
}

const HOMES: readonly number[] = [
  P.JX,
  P.TRIO,
  P.DUO_TV_FIJO,
  P.DUO_INTERNET_FIJO,
  P.DUO_TV_INTERNET,
  P.FIJO,
  P.INTERNET_ROUTER,
  P.TV,
  P.TRIO_JX,
  P.INTERNET_KETU,
];

/** Day and hour as they are written in "2026-05-09T22:30:00-05:00": the home's own time. */
const dayOf = (moment = '') => moment.split('T')[0];
const hourOf = (moment = '') => moment.split('T').at(1)?.slice(0, 5);

/** Finds out what disturbs the services of a home today. */
@Injectable({ providedIn: 'root' })
export class OutagesService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);

  /**
   * Asks for today's notice; null when there is none, or when the customer has read it. The app remembers only the last
   * home whose notice was read.
   */
  check({ productID, identifier }: SelectedProduct): Observable<ProactiveNotice | null> {
    const today = localDay(inLima());
    const isTold =
      this.storage.getData('spidentifier') === identifier &&
      this.storage.getData('actualDate') === today;
    if (!HOMES.includes(productID) || isTold) return of(null);
    return this.serviceProblemManagement(identifier).pipe(
      switchMap((problems) =>
        problems.length
          ? of(problemOf(problems, identifier, today))
          : this.changeProblemManagement(identifier).pipe(
              map((changes) => changeOf(changes, identifier, today)),
            ),
      ),
      catchError(() => of(null)),
    );
  }

  /** Notes that the customer has read the notice: once a day is enough. */
  markAsRead({ id }: ProactiveNotice): void {
    this.storage.setData('spidentifier', id);
    this.storage.setData('actualDate', localDay(inLima()));
  }

  private serviceProblemManagement(affectedServiceId: string): Observable<ServiceProblem[]> {
    return this.read('api-ne-durovazadavuvi-serviceproblemmanagement-oc/v1/serviceProblem', {
      affectedServiceId,
      status: 'new',
    });
  }

  private changeProblemManagement(impactEntityId: string): Observable<ChangeRequest[]> {
    const startPlannedEndTime = toLimaIso();
    return this.read('api-ne-visor-changemanagement-oc/v1/changeRequest', {
      impactEntityId,
      status: 'scheduled',
      startPlannedEndTime,
    });
  }

  private read<T>(path: string, about: Record<string, string>): Observable<T[]> {
    return this.apiService
      .setUrlExternallPath2(`${environment.apiBases.certificationHost}/${path}${query(about)}`)
      .execGetJsonComPro<(T | null)[]>(true)
      .pipe(
        map((records) => records.filter((record) => record !== null)), // fails on a reply that is no list
      );
  }
}

function problemOf(problems: ServiceProblem[], id: string, today: string): ProactiveNotice | null {
  const category = problems.find(({ creationDate }) => dayOf(creationDate) === today)?.category;
  return category ? { category, id } : null;
}

/** Notice of a change that is planned for today. A power cut counts before planned works. */
export function changeOf(
  changes: readonly ChangeRequest[],
  id: string,
  today: string,
): ProactiveNotice | null {
  const ofToday = changes.filter(({ plannedStartTime }) => dayOf(plannedStartTime) === today);
  const found = ofToday.find(({ requestType }) => requestType === 'CCEE') ?? ofToday.at(0);
  const category = found?.requestType;
  if (category !== 'CCEE' && category !== 'TTPP') return null;
  return {
    category,
    id,
    date: today,
    hour1: hourOf(found?.plannedStartTime),
    hour2: hourOf(found?.plannedEndTime),
  };
}
