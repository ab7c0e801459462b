import { HttpResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import {
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  from,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { links } from '../../../environments/links';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { SelectedProduct } from '../../core/products/product-records';
import { productKey, ProductService } from '../../core/products/product.service';
import { purchaseLine } from '../../core/products/purchase-line';
import { isSignedInByNumber } from '../../core/session/by-number';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { InputNumberComponent } from './input-number.component';
import { AMOUNT_PATTERN, OTHER_AMOUNT, PriceListComponent } from './price-list.component';
import { RechargeAnalyticsService } from './recharge-analytics.service';
import { NumberCheckResult, rechargeNumberValidator, UNCHECKED } from './recharge-number-validator';
import { RechargeBenefit, RechargeService, RechargeTokenRequest } from './recharge.service';

/** Amount that is chosen at first. */
const USUAL = 10;

/** Asks which line to top up, and by how much; the operator's payment page does the rest. */
@Component({
  selector: 'app-recharge-new',
  imports: [
    HeaderComponent,
    InputNumberComponent,
    IonButton,
    IonContent,
    IonFooter,
    PriceListComponent,
  ],
  templateUrl: './recharge-new.page.html',
  styleUrl: './recharge-new.page.scss',
  host: { class: 'ion-page' },
})
export class RechargeNewComponent {
  private readonly router = inject(Router);
  private readonly hostedPage = inject(HostedPageService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly rechargeService = inject(RechargeService);
  protected readonly analytics = inject(RechargeAnalyticsService);
  private readonly cover = coverBelowHeader();
  private readonly left = pageLeft();
  private readonly start = performance.now();

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly listPrices = [6, 7, USUAL, OTHER_AMOUNT];
  protected readonly listNumbers = signal<readonly string[]>([]);
  protected readonly form = inject(NonNullableFormBuilder).group({
    number: [
      '',
      [
        Validators.required,
        Validators.minLength(9),
        Validators.maxLength(9),
        Validators.pattern(/^9\d*$/),
      ],
      rechargeNumberValidator(this.rechargeService, this.left, (result) => this.keep(result)),
    ],
    price: [
      null as number | string | null,
      [Validators.required, Validators.pattern(AMOUNT_PATTERN)],
    ],
  });
  protected readonly isReady = toSignal(
    this.form.statusChanges.pipe(map((status) => status === 'VALID')),
  );

  private readonly allBenefitsWebAdm = signal<readonly RechargeBenefit[]>([]);
  private readonly price = toSignal(this.form.controls.price.valueChanges);
  protected readonly showImage = computed(
    () =>
      this.allBenefitsWebAdm().find(
        ({ range, context }) => range === Number(this.price()) && context,
      )?.imageUrl,
  );

  /** Product for which the form was filled in: after the payment page, the form shows as it was left. */
  private payer: SelectedProduct | null = null;
  /** True while the payment page is being loaded: a second tap does nothing. */
  private isOpening = false;
  /** What the back end has said about the number in the field. */
  private checked: Pick<NumberCheckResult, 'analyticsCode' | 'correlationId'> | null = null;

  constructor() {
    whileInView(() => {
      const { number } = this.form.controls;
      this.listNumbers.set(this.rechargeService.getPhoneListRecharged());
      if (number.hasError(UNCHECKED)) number.updateValueAndValidity();
      return this.productService.picked$
        .pipe(
          distinctUntilChanged(),
          filter((picked) => !this.payer || picked !== productKey(this.payer)),
          // the last pick wins
          switchMap(() => this.getPriceListService()),
        )
        .subscribe({ error: () => undefined }); // an error page shows already
    });
  }

  protected sendForm(): void {
    if (!this.form.valid || !this.payer || this.isOpening) return;
    this.isOpening = true;
    const start = performance.now();
    const { number, price } = this.form.getRawValue();
    const payment$ = this.rechargeService.getUserInfo({ telefonoContexto: number }).pipe(
      this.orFail('REC005', (user) => user),
      switchMap(({ accountId }) =>
        this.rechargeService.getWebViewToken(this.tokenRequest(accountId, number, price!)),
      ),
      this.orFail('REC003', (token) => token?.url),
      switchMap((url) => from(this.analytics.paymentOpens(price!, start)).pipe(map(() => url))),
      switchMap((url) =>
        this.hostedPage.open('/extranet/view-recarga-dcp/true', {
          title: 'Recarga',
          iframe_type: 'recargas',
          url,
          phone_recharge: number,
        }),
      ),
      takeUntil(this.left),
      finalize(() => (this.isOpening = false)),
    );
    // where it fails, an error page shows already
    this.cover(payment$, { opacity: SEE_THROUGH }).subscribe({ error: () => undefined });
    this.analytics.asked('Recarga InfoService', this.start);
  }

  /** Asks whether the customer's own line can top up, and fills in the form when it can. */
  private getPriceListService(): Observable<unknown> {
    const product = this.productService.selectedProduct.current;
    if (!product) return EMPTY;
    const identifier = purchaseLine(product);
    const prices$ = this.rechargeService.getBenefitsList().pipe(
      tap((benefits) => this.allBenefitsWebAdm.set(benefits)),
      switchMap(() => {
        const asked$ = this.rechargeService.getPriceList({ identifier });
        this.analytics.asked('Recargas', this.start);
        return asked$;
      }),
      tap(() => this.analytics.etiquetadoPageLoad(this.start)),
      this.orFail('REC001', (prices) => Array.isArray(prices) && { prices }),
      tap(({ prices }) => {
        if (!prices.length) return this.raise('REC004');
        this.payer = product;
        this.form.setValue({ number: identifier, price: USUAL });
      }),
    );
    return this.cover(prices$, { opacity: SEE_THROUGH });
  }

  private keep(result: NumberCheckResult): void {
    const { response, phone_recharge } = result;
    if (response === 'fine') this.checked = result;
    else if (response === 'noActive') this.analytics.etiquetadoErrorNumeroNoActivo(phone_recharge);
    else if (response === 'noZelkoran')
      this.analytics.etiquetadoErrorNumeroZelkoran(phone_recharge);
    else this.raise('REC002');
  }

  private tokenRequest(
    accountId: string,
    itemId: string,
    amount: number | string,
  ): RechargeTokenRequest {
    const isKnownByMail = !isSignedInByNumber(this.storage);
    return {
      accountId,
      antiFraud2: purchaseLine(this.payer!),
      application: 'tarvo_id',
      amount,
      callbackURL: links.paymentCallback,
      channelId: '02500000002',
      customerId: this.payer!.subscriberCode,
      itemId,
      analyticsCode: this.checked?.analyticsCode ?? '',
      correlationId: this.checked?.correlationId ?? '',
      ...(isKnownByMail && { email: this.customerService.selectedCustomer.current?.email }),
    };
  }

  /** Returns what `wanted` finds in a reply with status 200. Any other reply ends the top-up with the error `code`. */
  private orFail<T, Wanted>(
    code: string,
    wanted: (body: T | null) => Wanted | null | undefined | false,
  ) {
    return (reply$: Observable<HttpResponse<T | null>>): Observable<Wanted> =>
      reply$.pipe(
        mergeMap(({ status, body }) => {
          const found = status === 200 && wanted(body);
          if (found) return of(found);
          this.raise(code);
          return EMPTY;
        }),
      );
  }

  /** Opens the error in place of the form: a new top-up starts from the home. */
  private raise(code: string): void {
    this.rechargeService.codeError = code;
    void this.router.navigateByUrl('/intranet/recharge/error', { replaceUrl: true });
  }
}
