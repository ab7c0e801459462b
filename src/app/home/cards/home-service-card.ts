import { afterNextRender, Directive, inject, Injector, OnInit, signal } from '@angular/core';
import { ActivatedRoute, NavigationExtras } from '@angular/router';
import { merge } from 'rxjs';
import { AnalyticsService, AppEvent } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft } from '../../core/in-view';
import { anotherPicked } from '../../core/last-pick';
import { MaintenanceCheckService } from '../../core/maintenance-check.service';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { RouterService } from '../../core/navigation/router.service';
import { PageStateService } from '../../core/page-state.service';
import { SelectedJxLine, SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { DeepLinkPage } from '../../shared/deep-link/deep-link.page';

/** Events that analytics get for a tap. */
export interface CardEvents extends Pick<AppEvent, 'firebase' | 'swrve' | 'adjust'> {
  /** Label of the tag manager's event. */
  gtm?: string;
}

/** Steps from a tap on the card to its flow, in their order. A step without its field is left out. */
export interface CardSteps extends CardEvents {
  /** Name of the flow for analytics, when the owner of a new line is told to wait. */
  newLine?: string;
  /** Number under which the operator can close the card, and the title of the notice. */
  maintenance?: { widget: number; title: string };
  commands: readonly string[];
  /** Name of the flow in the notice for suspended lines. */
  destiny: string;
  /** Options of the navigation. The flow opens above the home, but replaces the page of a link. */
  extras?: Omit<NavigationExtras, 'replaceUrl'>;
}

/**
 * Base of the cards that lead from the home into a flow. The method `open` of a card handles a tap; the card draws
 * itself. When a link starts the card (`isDeeplink`), it draws nothing and calls `open` at once.
 */
@Directive({ host: { '[attr.aria-busy]': 'waitingTaps() > 0 || null' } })
export abstract class HomeServiceCard implements OnInit {
  protected readonly router = inject(RouterService);
  protected readonly productService = inject(ProductService);
  protected readonly customerService = inject(CustomerService);
  protected readonly modalService = inject(ModalService);
  protected readonly analytics = inject(AnalyticsService);
  protected readonly pageState = inject(PageStateService);
  private readonly injector = inject(Injector);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);

  /** Emits when the customer leaves the page: the work that a tap has started then ends. */
  protected readonly left = pageLeft();
  protected readonly isDeeplink = inject(DeepLinkPage, { optional: true }) !== null;
  /** Kind of line that the bundle's detail page is about; null on the home. */
  protected readonly type = inject(ActivatedRoute).snapshot.paramMap.get('type');
  /** Name under which monitoring gets the time that the card took to show. */
  protected readonly loadName?: string;
  private readonly start = performance.now();
  /** Taps whose flow has not opened yet; the card looks pressed meanwhile. */
  protected readonly waitingTaps = signal(0);

  abstract open(): void | Promise<void>;

  /** Product that is selected at this moment. */
  protected get selectedProduct(): SelectedProduct | SelectedJxLine {
    return this.productService.selectedProduct.current!;
  }

  ngOnInit(): void {
    this.initDefaultValues();
  }

  protected initDefaultValues(): void {
    if (this.isDeeplink) void this.open();
    const { loadName } = this;
    if (!loadName) return;
    const shown = () => void this.report({ load: [loadName, performance.now() - this.start] });
    afterNextRender(shown, { injector: this.injector });
  }

  protected async follow(steps: CardSteps): Promise<void> {
    const { newLine, maintenance, commands, destiny, extras } = steps;
    if (newLine !== undefined && this.refusesNewLine(newLine)) return;
    this.pageState.setPreviusPage(`/${MainRoutes.home}`); // an error page leads back there
    void this.reportTap(steps);
    if (maintenance && (await this.validateMaintenance(maintenance))) return;
    await this.router.navigateValidatingSuspension(
      commands,
      destiny,
      { ...extras, replaceUrl: this.isDeeplink },
      { name: destiny, origin: '/intranet/summary', type: 'CARD' },
    );
  }

  protected refusesNewLine(origin?: string): boolean {
    const isNew = !!this.selectedProduct.isNewDischarge;
    if (isNew) void this.newDischargeService.showModal(origin);
    return isNew;
  }

  /** Reports a tap; a link that starts the card is no tap. Resolves when the tag manager has its event. */
  protected async reportTap(events: CardEvents, dimensions?: GtmDimensions): Promise<void> {
    if (this.isDeeplink) return;
    const { firebase, swrve, adjust, gtm: label } = events;
    const gtm = label ? (['servicios', 'click', label, dimensions] as const) : undefined;
    await this.report({ firebase, swrve, adjust, gtm });
  }

  /** Reports an event with the card's product. */
  protected report(event: AppEvent): Promise<void> {
    return this.analytics.report({ product: this.selectedProduct, ...event });
  }

  /** True when the flow must not open: the notice shows, or the customer has gone elsewhere meanwhile. */
  protected async validateMaintenance(
    { widget, title }: CardSteps['maintenance'] & object,
    until$ = this.left,
  ): Promise<boolean> {
    const picked$ = anotherPicked(this.productService.picked$);
    this.waitingTaps.update((taps) => taps + 1);
    try {
      return await this.maintenanceCheck.stops(
        this.selectedProduct,
        widget,
        title,
        merge(until$, picked$),
      );
    } finally {
      this.waitingTaps.update((taps) => taps - 1);
    }
  }

  /** Says that something went wrong, and reports it. */
  protected openErrorModal(dimensions?: GtmDimensions): void {
    void this.modalService.onOpenModal(ModalType.error, {
      product: this.selectedProduct,
      gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions],
    });
  }
}
