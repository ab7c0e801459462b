import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { finalize, map, takeUntil } from 'rxjs';
import { AnalyticsService } from '../analytics/analytics.service';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from '../analytics/observability-attributes';
import { isHandled } from '../api/handled-error';
import { MainRoutes } from '../constants/main-routes';
import { CustomerService } from '../customer/customer.service';
import { buildDebtQueryRequest } from '../debts/debt-query';
import { BlockStorageKeys, EmailCodeLimiter } from '../email-code-limiter';
import { whilePicked } from '../last-pick';
import { ProductService } from '../products/product.service';
import { describeFailedCheck } from '../restrictions/failed-check';
import {
  buildRestrictionRequest,
  mapRestrictionResult,
  OrderDebtValidation,
} from '../restrictions/restrictions';
import { ValidationRequestsService } from '../restrictions/validation-requests.service';
import { belowHeader } from '../spinner/below-header';
import { ExternalSpinnerService } from '../spinner/external-spinner.service';
import { StartUpService } from '../start-up/start-up.service';
import { ModalSuspensionService } from '../suspension/modal-suspension.service';
import { customerLeaves } from './customer-leaves';
import { RestrictionOrdersPopoverService } from './restriction-orders-popover.service';

/** The tap that starts a navigation, for monitoring. */
export interface NavigationActionContext {
  name: string;
  type: ComponentType;
  /** The page of the tap. */
  origin: string;
}

export interface GuardedNavigationOptions {
  transactionType: string;
  /** How the customer learns why the flow is closed: true for a notice above the destination, false for a page. */
  isModal: boolean;
  /** Name of the offer. Reports, spinner and stoppers depend on it. */
  destiny: string;
  storages: BlockStorageKeys;
}

const SPINNERS: Readonly<Record<string, string>> = {
  'ZEVOD+': 'combo-plus spinner',
  'STAR+': 'star-plus spinner',
};

const isStreaming = (destiny: string) => destiny.toLowerCase().includes('streaming');

/** Opens flows that are closed to a suspended line, during another order, or with an overdue bill. */
@Injectable({ providedIn: 'root' })
export class RouterService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly startUp = inject(StartUpService);
  private readonly codes = inject(EmailCodeLimiter);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly modalSuspensionService = inject(ModalSuspensionService);
  private readonly popOverService = inject(RestrictionOrdersPopoverService);
  private readonly validationRequestsService = inject(ValidationRequestsService);
  private readonly belowHeader = belowHeader();
  private readonly leaves$ = customerLeaves();

  navigate(
    commands: readonly string[],
    extras?: NavigationExtras,
    context?: NavigationActionContext,
  ): Promise<boolean> {
    this.report(commands.join('/'), context);
    return this.router.navigate(commands, extras);
  }

  /** `label` says what the customer wants. For a suspended line a notice opens instead. */
  async navigateValidatingSuspension(
    commands: readonly string[],
    label: string,
    extras?: NavigationExtras,
    context?: NavigationActionContext,
  ): Promise<void> {
    if (this.productService.selectedProduct.current?.isSuspend)
      await this.goToModalSuspension(label);
    else await this.navigate(commands, extras, context);
  }

  goToModalSuspension(label: string): Promise<void> {
    const product = this.productService.selectedProduct.current;
    return this.modalSuspensionService.openModaleSuspension(product, label);
  }

  /**
   * Opens a partner's offer. Only for a `label` with "disney" it checks orders and bills first, unless too many codes
   * have blocked the offer: then the offer's own pages say so.
   */
  async navigateBlockedTokenEmail(
    commands: readonly string[],
    label: string,
    options: GuardedNavigationOptions,
    replaceUrl = false,
  ): Promise<void> {
    if (this.codes.isBlocked(options.storages) || !label.includes('disney'))
      await this.navigate(commands, { replaceUrl });
    else
      await this.navigateValidatingRestrictionsAndOrdersAndSuspension(
        commands,
        label,
        options,
        replaceUrl,
      );
  }

  /** Opens the destination only when no order is in flight and no bill is overdue. */
  async navigateValidatingRestrictionsAndOrdersAndSuspension(
    commands: readonly string[],
    label: string,
    options: GuardedNavigationOptions,
    replaceUrl = false,
  ): Promise<void> {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    if (!product || !customer) return this.startUp.open();
    if (product.isSuspend) return this.goToModalSuspension(label);

    const { destiny, isModal, transactionType } = options;
    const start = performance.now();
    this.showSpinner(destiny);
    this.validationRequestsService
      .validateDebtAndRestrictionAzure(
        buildRestrictionRequest(product, customer, transactionType),
        buildDebtQueryRequest(product, customer),
      )
      .pipe(
        map(mapRestrictionResult),
        whilePicked(this.productService.picked$),
        takeUntil(this.leaves$), // when the customer has gone to another page, that page stays
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (verdict) => {
          this.setChargeTimeDimension(destiny, performance.now() - start);
          const isBlocked = verdict.deuda || verdict.pendingType > 0;
          if (isBlocked && !isModal) return this.openStopper(destiny, verdict, replaceUrl);
          void this.navigate(commands, { replaceUrl });
          if (isBlocked) void this.popOverService.openModalRestrictionOrders(verdict, destiny);
        },
        error: (error: unknown) => {
          this.setChargeTimeDimension(destiny, performance.now() - start);
          if (!isHandled(error))
            this.onNavigateToError(destiny, error as HttpErrorResponse, replaceUrl);
        },
      });
  }

  private report(target: string, context?: NavigationActionContext): void {
    if (!context) return;
    const attributes = {
      [Keys.componentName]: context.name,
      [Keys.componentType]: context.type,
      [Keys.componentSubType]: 'ENTRYPONT', // the reports expect this spelling
      [Keys.actionType]: 'NAVIGATE' satisfies ActionType,
      [Keys.actionTarget]: target,
      [Keys.actionOrigin]: context.origin,
      [Keys.actionExternal]: false,
    };
    void this.analytics.report({ action: ['click', attributes] });
  }

  private openStopper(
    destiny: string,
    { pendingTypeDesc, uniqueCode }: OrderDebtValidation,
    replaceUrl: boolean,
  ): void {
    void this.navigate(
      isStreaming(destiny)
        ? [`intranet/store/store-streaming/stopper-zunfo/${pendingTypeDesc}`]
        : ['extranet/assistance-request-stopper-screen', pendingTypeDesc, destiny, uniqueCode],
      { replaceUrl },
    );
  }

  private showSpinner(destiny: string): void {
    void this.analytics.report({
      gtm: [destiny, 'view', 'spinner 1'],
      firebasePlain: isStreaming(destiny) ? 'view_spinner_p0_zelkoranapp' : undefined,
    });
    this.spinner.showExternalSpinner$({
      ...this.belowHeader(), // the customer can still go back
      flowName: SPINNERS[destiny.toUpperCase()] ?? 'streaming zelkoran spinner',
    });
  }

  private setChargeTimeDimension(destiny: string, time: number): void {
    const tiempo_carga = Math.round(time);
    void this.analytics.report({
      gtm: [destiny, 'spinner 1', String(tiempo_carga)],
      firebasePlain: isStreaming(destiny)
        ? ['spinner_p0_zelkoranapp', { tiempo_carga }]
        : undefined,
    });
  }

  /** Opens the error page where the offer would have opened: above the home, or in place of another page. */
  private onNavigateToError(destiny: string, error: HttpErrorResponse, replaceUrl: boolean): void {
    if (destiny === 'Star+') {
      const error_descripcion = describeFailedCheck(error);
      const dimensions = { dimension15: error_descripcion };
      void this.analytics.report({
        gtm: [destiny, 'error', 'oh no algo sucedio p1', dimensions],
        firebasePlain: [`view_${destiny}_error_p1`, { error_descripcion, error_origen: 'p1' }],
      });
    }
    const type = isStreaming(destiny) ? 'streaming' : destiny;
    void this.navigate([`${MainRoutes.store}/store-error`, type], { replaceUrl });
  }
}
