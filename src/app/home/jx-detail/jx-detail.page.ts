import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input, signal, Type } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, EMPTY, merge, Observable, of, Subject, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { ContractedProduct, ProductWidget } from '../../core/products/product-records';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ProductSelectComponent } from '../../shared/select/product-select.component';
import { bundlePart } from '../bundle-part';
import { NoCardsComponent } from '../no-cards.component';
import { advertiseAgain } from './advertise-again';
import { DETAIL_CARDS } from './detail-cards';

const TITLE = 'Zelkoran Total';

/**
 * Shows one part of the bundle, a mobile line or the home services, as a column of cards that the back end
 * chooses.
 */
@Component({
  selector: 'app-jx-detail',
  imports: [
    HeaderComponent,
    IonContent,
    NgComponentOutlet,
    NoCardsComponent,
    ProductSelectComponent,
  ],
  templateUrl: './jx-detail.page.html',
  host: { class: 'ion-page' },
})
export class JxDetailPage {
  /** Route parameters: "mobile" and the line's place in the bundle; any other type means the home services. */
  readonly type = input.required<string>();
  readonly index = input.required<string>();

  private readonly storage = inject(StorageService);
  private readonly cover = coverBelowHeader({ hasFooter: true });
  private readonly analytics = inject(AnalyticsService);
  private readonly modalService = inject(ModalService);
  private readonly productService = inject(ProductService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly customerService = inject(CustomerService);

  protected readonly title = TITLE;
  private readonly isMobile = computed(() => this.type() === 'mobile');
  /** Cards of the page; null until the first answer has come. */
  protected readonly cards = signal<{ component: Type<unknown> }[] | null>(null);
  protected readonly retry = new Subject<void>();

  constructor() {
    whileInView(() => {
      advertiseAgain(this.storage, false);
      return { unsubscribe: () => advertiseAgain(this.storage, true) };
    });
    whileInView(() =>
      merge(this.isStale() ? of(null) : EMPTY, this.retry)
        .pipe(switchMap(() => this.load()))
        .subscribe(),
    );
  }

  /**
   * True when the cards have to be loaded: also after a flow that has changed the product, which drops its
   * cached answers.
   */
  private isStale(): boolean {
    const bundle = this.productService.selectedProduct.current;
    return !this.cards()?.length || !bundle || !this.productWidgets.kept(bundle);
  }

  private load(): Observable<unknown> {
    const bundle = this.productService.selectedProduct.current!;
    const part = bundlePart(bundle, this.type(), this.index())!;
    const name = this.isMobile() ? 'Home Movil JX' : 'Home Hogar JX';
    const dimension2 = customerType(bundle, this.isMobile());
    void this.analytics.report({ product: part, gtm: ['pageview', 'view', name, { dimension2 }] });
    this.productService.setDataSelectedJxProduct2(part); // the header names the part at once
    const cards$ = this.productWidgets.getInfoProductWidget(part).pipe(
      switchMap((list) => this.loadComponent(part, list)),
      whilePicked(this.productService.picked$),
      tap((cards) => this.cards.set(cards)),
      catchError((error: unknown) => {
        this.cards.set([]);
        if (!isHandled(error)) this.openErrorModal(part);
        return EMPTY;
      }),
    );
    return this.cover(cards$);
  }

  /**
   * Components of the cards, in the order of the reply. They read the line and the list of cards when they
   * start, so both are stored here first.
   */
  private async loadComponent(part: ContractedProduct, list: readonly ProductWidget[]) {
    const widgets = list.filter(({ status }) => status === true);
    const known = widgets.flatMap(({ name }) => DETAIL_CARDS[name] ?? []);
    const loads = known.flatMap(({ isShortcut, load }) => (isShortcut || !load ? [] : [load]));
    const cards = await Promise.all(loads.map(async (load) => ({ component: await load() })));

    const packages = widgets.find(({ name }) => name === 'PayAmountPackageComponent');
    if (packages) this.storage.setData('positionPayAmountPackage', String(packages.order));
    this.productService.setDataSelectedJxProduct2(part, widgets);
    this.customerService.setJxComponentsCreated(known.map(({ selector }) => selector));
    return cards;
  }

  private openErrorModal({ productName, identifier }: ContractedProduct): void {
    const dimensions = {
      dimension2: productName,
      dimension3: identifier,
      dimension4: `Home detail - ${this.isMobile() ? 'Mobile' : 'Hogar'}`,
    };
    void this.modalService.onOpenModal(ModalType.error, {
      gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions],
    });
  }
}
