import { Component, computed, inject, input, OnInit } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../core/constants/main-routes';
import { formatFixedLineIdentifier } from '../../core/products/fixed-line';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { toTitleCase } from '../../core/texts';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { hasArrived, OrderEnd } from '../../orders/order.service';
import { saleSummary } from '../../orders/sale-summary';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { PurchaseCardComponent } from '../order/purchase-card.component';
import { ADD_ONS, addOnKind } from './add-on-kinds';
import { AddOnOrderService } from './add-on-order.service';
import { addOnReport } from './add-on-report';
import { HeldAddOnsService } from './held-add-ons.service';

const STORE = `/${MainRoutes.store}`;

/** Shows the add-on with its price and terms, and orders it. */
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
    <app-header title="Resumen" below="/intranet/store" reported />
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
              [formControl]="sale.email"
            />
          </section>
          <app-terms-box
            link="términos del contrato"
            [isAccepted]="sale.isAccepted()"
            (ticked)="changeValueContract($event)"
            (opened)="onNavigateToContract()"
          />
        </main>
      </ion-content>
      <ion-footer>
        <div class="mz-actions">
          <ion-button [disabled]="!isComplete() || sale.isPending()" (click)="order()">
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
  private readonly orders = inject(AddOnOrderService);
  private readonly report = addOnReport();
  private readonly openedAt = new Date();
  private readonly kind = computed(() => addOnKind(this.type()));

  private readonly heldAddOns = inject(HeldAddOnsService);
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

  protected readonly sale = saleSummary(
    () => !!this.offer,
    () => this.nav.navigateForward(STORE, { replaceUrl: true, animationDirection: 'back' }),
  );
  protected readonly isComplete = computed(
    () => this.sale.hasEmail() && this.sale.isAccepted() && !this.offer?.isUnderWay,
  );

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
    // after the terms were accepted once, the box can be ticked and unticked here
    if (this.sale.hasRead()) this.sale.isAccepted.set(isTicked);
    else this.openTerms();
    this.tell('accept');
  }

  protected onNavigateToContract(): void {
    this.tell('terms');
    this.openTerms();
  }

  protected order(): void {
    const { sale, offer, product, openedAt } = this;
    if (sale.isPending() || !this.isComplete() || !offer || !product) return;
    sale.isPending.set(true);
    this.tell('order');
    const email = sale.email.value;
    sale.send(
      () => this.orders.order({ kind: this.kind(), product, offer, email, openedAt }),
      { headerTitle: 'Resumen' },
      (end) => this.follow(end),
    );
  }

  private openTerms(): void {
    this.sale.askTerms();
    void this.router.navigateByUrl('/extranet/assistance-request-contract/termycond-sva-alta');
  }

  /** Opens the result in place of this page: back must not return to a sent order. */
  private follow(end: OrderEnd): void {
    if (hasArrived(end)) {
      this.heldAddOns.noteOrdered(this.product!, this.offer!.offeringId ?? '');
      this.chosenOffers.setSelectedOfferSva({ ...this.offer!, uniqueCode: end.code });
      const page = [STORE, 'confirmation-sva', this.kind(), 'contrato'];
      void this.nav.navigateForward(page, { replaceUrl: true });
    } else void this.nav.navigateForward([STORE, 'store-error', 'sva'], { replaceUrl: true });
  }

  private tell(step: 'summary' | 'terms' | 'accept' | 'order'): void {
    this.report(ADD_ONS[this.kind()].events[step], this.offer);
  }
}
