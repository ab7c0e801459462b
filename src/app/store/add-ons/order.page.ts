import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { StoreRoutes } from '../../core/constants/routes';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { formatFixedLineIdentifier } from '../../core/products/fixed-line';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { TermsService } from '../../core/terms.service';
import { toTitleCase } from '../../core/texts';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { orderUnderWay } from '../../orders/order-under-way';
import { OrderEnd } from '../../orders/order.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { PurchaseCardComponent } from '../order/purchase-card.component';
import { ADD_ONS, addOnKind } from './add-on-kinds';
import { AddOnPurchaseService } from './add-on-purchase.service';
import { addOnReport } from './add-on-report';

const STORE = `/${MainRoutes.store}`;

/** The add-on with its price, the terms, and the order. */
@Component({
  selector: 'app-store-resumen',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PurchaseCardComponent,
    ReactiveFormsModule,
    TermsBoxComponent,
  ],
  template: `
    <app-header [type]="0" title="Resumen" backButton="/intranet/store" />
    @if (offer) {
      <ion-content>
        <main class="mz-page">
          <app-purchase-card
            [line]="line()"
            [caption]="caption()"
            [name]="title()"
            [price]="offer.productPriceWithTax"
          />
          <p class="mz-notice" data-tone="soon">
            <img class="mz-icon" src="assets/quorvandix/svas/warning-icon.svg" alt="" />
            <span>Este monto adicional se reflejará en tu recibo mensual</span>
          </p>
          <section class="mz-card fields">
            <h2>El resumen de tu pedido será enviado a:</h2>
            <app-email-field
              message="Email Inválido"
              emptyMessage="Campo obligatorio"
              [formControl]="email"
            />
          </section>
          <app-terms-box
            link="términos del contrato"
            [isAccepted]="checkboxContract()"
            (ticked)="changeValueContract($event)"
            (opened)="onNavigateToContract()"
          />
        </main>
      </ion-content>
      <ion-footer>
        <div class="mz-actions">
          <ion-button [disabled]="!isComplete() || isPending()" (click)="onNavigateTo()">
            Contratar
          </ion-button>
        </div>
      </ion-footer>
    }
  `,
  styleUrl: '../order/summary.page.scss',
  host: { class: 'ion-page' },
})
export class AddOnOrderPage implements OnInit {
  readonly type = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly record = inject(PreSaleRecordService);
  private readonly orders = inject(AddOnPurchaseService);
  private readonly terms = inject(TermsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly report = addOnReport();
  private readonly underWay = orderUnderWay();
  private readonly openedAt = new Date();
  private readonly kind = computed(() => addOnKind(this.type()));

  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly hasFija = !!this.product?.subProducts?.some(
    ({ productType }) => productType === 'landline',
  );
  protected readonly offer = this.chosenOffers.selectedOfferSva.current;
  protected readonly title = computed(() =>
    this.kind() === 'full-security'
      ? 'Internet Tarvesca'
      : toTitleCase(this.offer?.productName ?? ''),
  );

  protected readonly email = new FormControl(
    inject(CustomerService).selectedCustomer.current?.email ?? '',
    { nonNullable: true, validators: [Validators.required, validateEmailFormat] },
  );
  private readonly emailStatus = toSignal(this.email.statusChanges, {
    initialValue: this.email.status,
  });
  protected readonly checkboxContract = signal(false);
  /** Whoever has accepted the terms once may tick and untick. */
  private hasRead = false;
  protected readonly isPending = signal(false);
  protected readonly isComplete = computed(
    () => this.emailStatus() === 'VALID' && this.checkboxContract(),
  );

  constructor() {
    // opened by its address, or after its sale: there is nothing to order
    whileInView(() => {
      if (!this.isPending() && !(this.offer && this.record.current?.salesID))
        void this.nav.navigateForward(STORE, { replaceUrl: true, animationDirection: 'back' });
      return undefined;
    });
  }

  ngOnInit(): void {
    this.tell('summary');
  }

  protected line(): string {
    if (!this.product) return '';
    const { department, identifier, productID } = this.product;
    if (!this.hasFija) return identifier;
    return isBundleProduct(this.product)
      ? 'Zelkoran Total'
      : formatFixedLineIdentifier(department, identifier, productID);
  }

  protected caption(): string {
    if (!this.hasFija) return 'Cuenta financiera';
    return isBundleProduct(this.product) ? '' : (this.product?.productName ?? '');
  }

  protected changeValueContract(isTicked: boolean): void {
    if (this.hasRead) this.checkboxContract.set(isTicked);
    else this.openTerms();
    this.tell('accept');
  }

  protected onNavigateToContract(): void {
    this.tell('terms');
    this.openTerms();
  }

  protected onNavigateTo(): void {
    if (this.isPending() || !this.isComplete() || !this.offer) return;
    this.isPending.set(true);
    this.tell('order');
    this.underWay(this.orders.order(this.kind(), this.offer, this.email.value, this.openedAt), {
      headerTitle: 'Resumen',
    }).subscribe((end) => this.follow(end));
  }

  private openTerms(): void {
    this.terms
      .ask()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isAccepted }) => {
        this.hasRead = isAccepted;
        this.checkboxContract.set(isAccepted);
      });
    void this.router.navigateByUrl('/extranet/assistance-request-contract/termycond-sva-alta');
  }

  /** Back never returns to the order. */
  private follow(end: OrderEnd): void {
    const { storeSvaConfirmation, storeError } = StoreRoutes;
    if (end.as === 'taken' || (end.as === 'unanswered' && end.inFlight)) {
      this.chosenOffers.setSelectedOfferSva({ ...this.offer!, uniqueCode: end.code });
      const page = [STORE, storeSvaConfirmation, this.kind(), 'contrato'];
      void this.nav.navigateForward(page, { replaceUrl: true });
    } else if (isHandled(end.error)) this.isPending.set(false);
    else void this.nav.navigateForward([STORE, storeError, 'sva'], { replaceUrl: true });
  }

  private tell(step: 'summary' | 'terms' | 'accept' | 'order'): void {
    this.report(ADD_ONS[this.kind()].events[step], this.offer);
  }
}
