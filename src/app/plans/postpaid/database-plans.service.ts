import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, map, Observable } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { SelectedProduct } from '../../core/products/product-records';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { PlanRequestsService } from '../plan-requests.service';
import { ChosenPlanService } from './chosen-plan.service';
import { DatabasePlan, databasePlans } from './database-plan';
import { CatalogDbPlan } from './prepaid-plan';

/** Loads the plans of the app's database, and opens the request for the chosen one. */
@Injectable({ providedIn: 'root' })
export class DatabasePlansService {
  private readonly router = inject(Router);
  private readonly planRequests = inject(PlanRequestsService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly cover = coverBelowHeader();

  /** Loads the plans under a cover that leaves the page's header free. After a failure an error page opens instead. */
  load({ productID }: SelectedProduct): Observable<DatabasePlan[]> {
    const plans$ = this.planRequests.getOfferMigration<CatalogDbPlan[] | null>(productID);
    return this.cover(plans$).pipe(
      map(databasePlans),
      catchError((error: unknown) => {
        if (!isHandled(error))
          void this.router.navigateByUrl('/extranet/assistance-request-error/migration2', {
            replaceUrl: true,
          });
        return EMPTY;
      }),
    );
  }

  request(plan: DatabasePlan): void {
    this.chosenPlan.choose(plan);
    void this.router.navigateByUrl('/extranet/assistance-request-main/form/migration2');
  }
}
