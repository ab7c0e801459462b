import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  inject,
  Injector,
  input,
  runInInjectionContext,
  signal,
  Type,
} from '@angular/core';
import { Router } from '@angular/router';
import { delay, filter, fromEvent, merge, mergeMap, tap, Unsubscribable } from 'rxjs';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { GIVEN_UP } from '../../core/modal/modal-opener.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import type { SuspensionExit } from '../../core/suspension/modal-suspension.service';
import { HeaderComponent } from '../header/header.component';
import { SpinnerComponent } from '../loading/spinner.component';
import type { PICKED } from './other-product';

const OVERLAYS = ['ionModal', 'ionPopover', 'ionAlert', 'ionActionSheet'];

/** Roles with which an overlay closes when its button has begun to load the next page. */
const GOES_ON: readonly unknown[] = [
  ...(['pay', 'reconnect'] satisfies SuspensionExit[]),
  'picked' satisfies typeof PICKED,
];

/** Action of a link. It runs in an injection context. */
export type LinkAction = (page: DeepLinkPage) => unknown;

/**
 * Page of a link that starts a card of the home, or another action. The card is placed here: it shows nothing, and
 * starts at once. The page that it opens replaces this one; until then the customer can leave. A customer who comes
 * back to this page, or closes a modal above it, is led to the home.
 */
@Component({
  selector: 'app-deep-link',
  imports: [HeaderComponent, NgComponentOutlet, SpinnerComponent],
  template: `
    <app-header />
    @if (isWaiting()) {
      <app-spinner />
    }
    @if (hasBegun()) {
      <ng-container *ngComponentOutlet="card() ?? null" />
    }
  `,
  host: { class: 'ion-page' },
})
export class DeepLinkPage {
  /** The route gives one of these two: see `cardLink` and `actionLink`. */
  readonly card = input<Type<unknown>>();
  readonly action = input<LinkAction>();

  private readonly made = performance.now();
  private readonly router = inject(Router);
  private readonly goHome = goHome();
  private readonly injector = inject(Injector);
  private readonly productService = inject(ProductService);
  protected readonly hasBegun = signal(false);
  protected readonly isWaiting = signal(true);
  private isInView = false;
  /** Number of the navigation that has opened this page. */
  private readonly opening = this.lastNavigation;

  constructor() {
    const startUp = inject(StartUpService);
    const spinner = inject(ExternalSpinnerService);
    const { selectedProduct } = this.productService;
    whileInView(() => {
      this.isInView = true;
      const show = spinner.leaveToPage();
      return {
        unsubscribe: () => {
          this.isInView = false;
          show();
        },
      };
    });
    whileInView(() => {
      // another link has come before this page could show
      if (!this.hasBegun() && this.opening !== this.lastNavigation) return;
      if (!selectedProduct.current) startUp.open();
      else if (this.hasBegun()) this.end();
      else runInInjectionContext(this.injector, () => this.action()?.(this));
      this.hasBegun.set(!!selectedProduct.current);
      return this.endWithOverlays();
    });
  }

  /** Milliseconds since the page was made. */
  get age(): number {
    return performance.now() - this.made;
  }

  /**
   * Call it when the link is not for the selected product. The customer is told so, and can pick another one that `fits`.
   */
  async refuse(fits: (product: ContractedProduct) => boolean): Promise<void> {
    const { url } = this.router;
    const { askForOther } = await import('./other-product');
    if (this.isInView) await runInInjectionContext(this.injector, () => askForOther(url, fits));
  }

  /** Opens a page that is only for products that `fits`. */
  async openFor(fits: (product: ContractedProduct) => boolean, page: string): Promise<void> {
    if (!fits(this.productService.selectedProduct.current!)) return this.refuse(fits);
    await this.router.navigateByUrl(page, { replaceUrl: true });
  }

  /** Leads home, unless another page shows already. */
  end(): void {
    if (this.isInView) void this.goHome();
  }

  /** Leads home, unless the action that has just ended has opened another page, or a window above this one. */
  endIfStill(): void {
    if (this.isWaiting() && !this.router.currentNavigation()) this.end();
  }

  private get lastNavigation(): number | undefined {
    return (this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation())?.id;
  }

  private endWithOverlays(): Unsubscribable {
    // only overlays that open from now on count: an earlier one belongs to the former page
    const opened = OVERLAYS.map((kind) =>
      fromEvent(document, `${kind}WillPresent`).pipe(
        tap(() => this.isWaiting.set(false)),
        mergeMap(({ target }) =>
          fromEvent<CustomEvent<{ role?: string }>>(target!, `${kind}DidDismiss`),
        ),
      ),
    );
    return merge(...opened)
      .pipe(
        delay(0), // after the overlay's own buttons have navigated
        // the next link closes overlays, and opens its own page
        filter(({ detail }) => detail.role !== GIVEN_UP && !this.router.currentNavigation()),
      )
      .subscribe(({ detail }) => {
        if (GOES_ON.includes(detail.role)) this.isWaiting.set(true);
        else this.end();
      });
  }
}
