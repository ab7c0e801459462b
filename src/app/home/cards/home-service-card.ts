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
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { DeepLinkPage } from '../../shared/deep-link/deep-link.page';

/** What analytics learn of a tap. */
export interface CardEvents extends Pick<AppEvent, 'firebase' | 'swrve' | 'adjust'> {
  /** The label of the tag manager's event. */
  gtm?: string;
}

/** The usual way from a tap into a flow. What a card does not name is left out. */
export interface CardRoad extends CardEvents {
  /** The owner of a new line is told to wait; analytics learn by this what was refused. */
  newLine?: string;
  /** The number under which the operator can close the card, and the title of the notice. */
  maintenance?: { widget: number; title: string };
  commands: readonly string[];
  /** What a suspended line is told that it cannot do. */
  destiny: string;
  /** What opens stands above the home; a link's page gives way to it. */
  extras?: Omit<NavigationExtras, 'replaceUrl'>;
}

/**
 * What the cards have in common that lead from the home into a flow. A card says in `open` what
 * a tap does, and draws itself unless `isDeeplink`: then it is the page of a link, and the tap comes by
 * itself.
 */
@Directive({ host: { '[attr.aria-busy]': 'isAsking() || null' } })
export abstract class HomeServiceCard implements OnInit {
  protected readonly router = inject(RouterService);
  protected readonly productService = inject(ProductService);
  protected readonly customerService = inject(CustomerService);
  protected readonly modalService = inject(ModalService);
  protected readonly analytics = inject(AnalyticsService);
  protected readonly spinner = inject(ExternalSpinnerService);
  protected readonly pageState = inject(PageStateService);
  private readonly injector = inject(Injector);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);

  /** Ends what a tap has started. */
  protected readonly left = pageLeft();
  protected readonly deepLink = inject(DeepLinkPage, { optional: true });
  protected readonly isDeeplink = this.deepLink !== null;
  /** On the bundle's detail page: what kind of line it is about. */
  protected readonly type = inject(ActivatedRoute).snapshot.paramMap.get('type');
  /** Under which name monitoring learns how long the card took. */
  protected readonly loadName?: string;
  private readonly start = performance.now();
  /** The tap looks pressed until it leads on. */
  protected readonly isAsking = signal(false);

  abstract open(): void | Promise<void>;

  /** As it is now. */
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
    const shown = () => void this.tell({ load: [loadName, performance.now() - this.start] });
    afterNextRender(shown, { injector: this.injector });
  }

  protected async follow(road: CardRoad): Promise<void> {
    const { newLine, maintenance, commands, destiny, extras } = road;
    if (newLine !== undefined && this.refusesNewLine(newLine)) return;
    this.pageState.setPreviusPage(`/${MainRoutes.home}`); // an error page leads back there
    void this.report(road);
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

  /** Nothing was tapped where a link starts the card. Settles when the tag manager has its event. */
  protected async report(events: CardEvents, dimensions?: GtmDimensions): Promise<void> {
    if (this.isDeeplink) return;
    const { firebase, swrve, adjust, gtm: label } = events;
    const gtm = label ? (['servicios', 'click', label, dimensions] as const) : undefined;
    await this.tell({ firebase, swrve, adjust, gtm });
  }

  /** About the product of the card. */
  protected tell(event: AppEvent): Promise<void> {
    return this.analytics.report({ product: this.selectedProduct, ...event });
  }

  /** True when the notice shows, or when the customer has gone elsewhere meanwhile. */
  protected async validateMaintenance(
    { widget, title }: CardRoad['maintenance'] & object,
    until$ = this.left,
  ): Promise<boolean> {
    const picked$ = anotherPicked(this.productService.picked$);
    this.isAsking.set(true);
    try {
      return await this.maintenanceCheck.stops(
        this.selectedProduct,
        widget,
        title,
        merge(until$, picked$),
      );
    } finally {
      this.isAsking.set(false);
    }
  }

  /** "¡Oh no, algo sucedió!" */
  protected openErrorModal(dimensions?: GtmDimensions): void {
    void this.modalService.onOpenModal(ModalType.error, {
      product: this.selectedProduct,
      gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions],
    });
  }
}
