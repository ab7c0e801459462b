import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, filter, Observable, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/analytics.service';
import { isHandled } from '../api/handled-error';
import { isLineAwaited } from '../companion/awaited-line';
import { CustomerService } from '../customer/customer.service';
import { DebtPaymentService } from '../debts/debt-payment.service';
import { whilePicked } from '../last-pick';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { customerLeaves } from '../navigation/customer-leaves';
import { SelectedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { buildRestrictionRequest, mapRestrictionResult } from '../restrictions/restrictions';
import { ValidationRequestsService } from '../restrictions/validation-requests.service';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { coverBelowHeader } from '../spinner/below-header';
import { ProductLoadingService } from '../start-up/product-loading.service';
import { StartUpService } from '../start-up/start-up.service';
import { StorageService } from '../storage/storage.service';
import { AccessOrigin, ReconnectionService } from './reconnection.service';
import { hadWorkingLine } from './working-line';

/** Storage key that exists once the sheet has shown for the selected product. */
const TOLD = 'lineaSuspendida';

/** Way out of the sheet that the customer has chosen; undefined when the sheet was only closed. */
export type SuspensionExit = 'leave' | 'pay' | 'reconnect';

/** Tells the customer why a suspended line does not work, and opens the way out that the customer chooses. */
@Injectable({ providedIn: 'root' })
export class ModalSuspensionService {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly startUp = inject(StartUpService);
  private readonly productLoading = inject(ProductLoadingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly debtPayment = inject(DebtPaymentService);
  private readonly reconnectionService = inject(ReconnectionService);
  private readonly validationRequestsService = inject(ValidationRequestsService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly cover = coverBelowHeader();
  private readonly leaves$ = customerLeaves();

  /**
   * Shows the sheet on the home without a tap, unless it has shown for this product since the app was launched. It closes
   * when the customer has `left` the home.
   */
  async offerOnce(product: SelectedProduct, left: Observable<unknown>): Promise<void> {
    if (!product.isSuspend || this.storage.getData(TOLD)) return;
    // the page of a link that waits for this line shows the sheet itself: here it would close with the home
    if (isLineAwaited(this.storage)) return;
    this.storage.setData(TOLD, 'true');
    await this.show(product, 'Home', left);
  }

  /** Shows the sheet after a tap, unless the product works. `origin` names what the customer wanted to do. */
  async openModaleSuspension(product: SelectedProduct | null, origin: string): Promise<void> {
    if (!product?.isSuspend) return;
    this.storage.setData(TOLD, 'true');
    await this.show(product, origin);
    // asked only now: a quick answer could not close a sheet that is still loading
    this.review()
      .pipe(
        whilePicked(this.productService.picked$),
        takeUntil(this.leaves$),
        catchError(() => EMPTY),
      )
      .subscribe();
  }

  /**
   * Asks whether a suspended line works by now, or a new one is set up, if one is selected and this may have changed since
   * the last answer. If so, open sheets close, and the app starts again.
   */
  review(): Observable<unknown> {
    const { startUp } = this;
    const product = this.productService.selectedProduct.current;
    const isWaiting = product?.isSuspend || product?.isNewDischarge;
    if (!isWaiting || !startUp.mayWorkByNow) return EMPTY;
    const askAgain = () => (startUp.mayWorkByNow = true);
    return this.productLoading.worksByNow().pipe(
      // the customer may leave, and pay in another app, before the answer comes
      tap({
        subscribe: () => (startUp.mayWorkByNow = false),
        error: askAgain,
        unsubscribe: askAgain,
      }),
      filter((store) => store !== null),
      switchMap((store) => this.modals.closeAll().then(() => store)),
      tap((store) => {
        store(); // not before: the open page would show the new product above the cards of the old one
        startUp.open();
      }),
    );
  }

  private async show(
    product: SelectedProduct,
    origin: string,
    until$?: Observable<unknown>,
  ): Promise<void> {
    // the home has nothing for a customer whose only product has never worked
    const hasMore = (this.productService.contractedProducts.current?.length ?? 0) > 1;
    const backTo = hasMore || hadWorkingLine(this.storage) ? 'home' : 'login';
    const { StopperSuspensionContractModalComponent } =
      await import('../../shared/suspension/stopper-suspension-contract-modal.component');
    const modal = await this.modals.open(
      'Línea suspendida',
      StopperSuspensionContractModalComponent,
      { product, backTo, origin },
      { cssClass: product.suspensionDetail?.typeAction === 'LS' ? '' : 'mz-sheet', until$ },
    );
    void modal.onDidDismiss().then(({ role }) => this.follow(role as SuspensionExit, backTo));
  }

  private follow(exit: SuspensionExit, backTo: AccessOrigin): void {
    if (exit === 'pay') void this.debtPayment.payOverdue();
    else if (exit === 'reconnect') this.reconnectionRequest(backTo);
    else if (exit !== 'leave') return;
    else if (backTo === 'home') this.startUp.open();
    // at the end of the session the start-up page opens, and leads to the on-boarding
    else void this.authLoginNative2BeService.logout();
  }

  /** Opens the form, or the page that says that a request is under way. */
  private reconnectionRequest(backTo: AccessOrigin): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    if (!product || !customer) return;
    this.reconnectionService.reset();
    this.reconnectionService.setAccesIndex(backTo);
    const label = `solicitar reactivacion-${backTo === 'home' ? 'desplegable' : 'login'}`;
    void this.analytics.report({ gtm: ['reactivar mi servicio', 'click', label] });
    const request = buildRestrictionRequest(product, customer, 'REACTIVACION_SERVICIO', true);
    this.cover(this.validationRequestsService.validateAzureRestrictions(request))
      .pipe(whilePicked(this.productService.picked$), takeUntil(this.leaves$))
      .subscribe({
        next: (reply) => {
          const { pendingType, uniqueCode } = mapRestrictionResult(reply);
          void this.router.navigate(
            pendingType
              ? ['/extranet/stopper-reconnection', uniqueCode]
              : ['/extranet/reconnection-form'],
          );
        },
        error: (error: unknown) => {
          if (isHandled(error)) return;
          void this.router.navigate(['/extranet/assistance-request-error', 'reconexion-apc']);
        },
      });
  }
}
