import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AsyncSubject, firstValueFrom, Observable, of, take, takeUntil, timeout } from 'rxjs';
import { AnalyticsService } from '../analytics/analytics.service';
import { isHandled } from '../api/handled-error';
import { isLineAwaited } from '../companion/awaited-line';
import { CustomerService } from '../customer/customer.service';
import { DebtPaymentService } from '../debts/debt-payment.service';
import { whilePicked } from '../last-pick';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { customerLeaves } from '../navigation/customer-leaves';
import { SelectedProduct } from '../products/product-records';
import { productKey, ProductService } from '../products/product.service';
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

/** Milliseconds that the customer waits at most for the answer whether the line works again. */
const PATIENCE = 5000;
/** Milliseconds for which a line counts as suspended after that answer: no payment is made and noted sooner. */
const HOLDS = 30_000;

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
  /** Line that still did not work when a tap had asked, and until when nobody asks again. */
  private still = { line: '', until: 0 };

  /** Shows the sheet on the home without a tap, unless it has shown for this product since the app was launched. */
  async offerOnce(product: SelectedProduct): Promise<void> {
    if (!product.isSuspend || this.storage.getData(TOLD)) return;
    // the page of a link that waits for this line shows the sheet itself: here it would close with the home
    if (isLineAwaited(this.storage)) return;
    this.storage.setData(TOLD, 'true');
    const left$ = new AsyncSubject<unknown>();
    this.leaves$.pipe(take(1)).subscribe(left$);
    await this.show(product, 'Home', left$);
  }

  /**
   * Shows the sheet after a tap, unless the product works. If it works by now, as after a payment, the app starts again.
   * `origin` names what the customer wanted to do.
   */
  async openModaleSuspension(product: SelectedProduct | null, origin: string): Promise<void> {
    if (!product?.isSuspend) return;
    this.storage.setData(TOLD, 'true');
    const line = productKey(product);
    const isKnown = this.still.line === line && Date.now() < this.still.until;
    if (!this.startUp.mayHavePaid || isKnown) return this.show(product, origin);
    const answer$ = this.productLoading
      .worksAgain(product)
      .pipe(
        timeout({ first: PATIENCE, with: () => of(false) }),
        whilePicked(this.productService.picked$),
        takeUntil(this.leaves$),
      );
    const works = await firstValueFrom(this.cover(answer$), { defaultValue: null });
    if (works) return this.startUp.open();
    if (works === null) return; // the customer has gone on meanwhile
    this.still = { line, until: Date.now() + HOLDS };
    await this.show(product, origin);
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
