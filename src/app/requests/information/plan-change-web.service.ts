import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, forkJoin, takeUntil, timer } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { PageStateService } from '../../core/page-state.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { PlanRequestsService } from '../../plans/plan-requests.service';
import { usesLineForm } from '../menu/menu-entries';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import { planChangeCheck } from '../request-checks';

const PLANS = `/${MainRoutes.store}/store-more-plans`;

/** Opens the change of a mobile line's plan, on the operator's own page or in the store's list. */
@Injectable({ providedIn: 'root' })
export class PlanChangeWebService {
  private readonly router = inject(Router);
  private readonly hostedPage = inject(HostedPageService);
  private readonly pageState = inject(PageStateService);
  private readonly productService = inject(ProductService);
  private readonly planRequests = inject(PlanRequestsService);
  private readonly requestCheck = inject(RequestCheckService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly cover = coverBelowHeader();

  open(): void {
    if (this.router.currentNavigation()) return; // the second of two taps: the page is opening already
    const phone = this.productService.selectedProduct.current?.identifier ?? '';
    this.pageState.setPreviusPage(this.router.url);
    const address$ = forkJoin([
      this.planRequests.getUrlPlanChange<{ url: string }>({ phone }),
      timer(1000), // at least a second to read where this leads
    ]);
    this.cover(address$, { opacity: SEE_THROUGH })
      .pipe(takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationStart))))
      .subscribe({
        next: ([{ body }]) =>
          void this.hostedPage.open(`/${MainRoutes.home}/view-plan-change`, {
            title: 'Cambiar mi plan',
            url: body!.url,
          }),
        error: (error: unknown) => {
          if (!isHandled(error))
            void this.router.navigate([MainRoutes.store, 'store-error', 'upselling']);
        },
      });
  }

  /** Opens the store's list of plans, or the page that says why the plan cannot change now. */
  compare(): void {
    this.analytics.push('Cambiar mi plan postpago', 'click', 'aquí');
    const product = this.productService.selectedProduct.current;
    if (product && usesLineForm(product)) this.requestCheck.check(planChangeCheck([PLANS]));
    else void this.router.navigateByUrl(PLANS);
  }
}
