import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { readAzure } from '../../core/api/azure-read';
import { listOf, recordReply } from '../../core/api/record-reply';
import { isKnown, UsageBucketCounter } from './months';

interface UsageHistoryReply {
  usageHistoricalReports?: {
    bucketsAggregation?: { bucketAggregationCounters?: UsageBucketCounter[] };
  };
}

@Injectable({ providedIn: 'root' })
export class DataConsumptionService {
  private readonly apiService = inject(ApiService);

  /** Data that a line has used in each month; none when the reply has no report. Days as "YYYY-MM-DD". */
  getDataChartDC(
    publicIdentifier: string,
    startUsageDateTime: string,
    endUsageDateTime: string,
  ): Observable<UsageBucketCounter[]> {
    return readAzure<UsageHistoryReply | null>(
      this.apiService,
      'api-ne-customer-consumptionconvergent-oc/v1/usageconsumption',
      {
        publicIdentifier,
        productType: 'mobile',
        startUsageDateTime,
        endUsageDateTime,
        aggregation: 'month',
      },
    ).pipe(
      recordReply(),
      map((reply) => {
        const counters = listOf(
          reply?.usageHistoricalReports?.bucketsAggregation?.bucketAggregationCounters,
        );
        const known = counters.filter(isKnown);
        if (counters.length && !known.length) throw new Error('The report has no figures.');
        return known;
      }),
    );
  }
}
