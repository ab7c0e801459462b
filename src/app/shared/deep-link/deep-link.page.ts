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
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { HeaderComponent } from '../header/header.component';
import { SpinnerComponent } from '../loading/spinner.component';

const OVERLAYS = ['ionModal', 'ionPopover', 'ionAlert', 'ionActionSheet'];

/** What a link does; it may `inject`. */
export type LinkAction = (page: DeepLinkPage) => unknown;

/**
 * The page of a link that does something, often the same as a tap on a card of the home. That card is placed here, but
 * shows nothing and begins at once. What it opens replaces this page; until then the customer can leave. A customer who
 * comes back here, or closes a modal above this page, is led to the home.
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
  protected readonly hasBegun = signal(false);
  protected readonly isWaiting = signal(true);

  constructor() {
    const injector = inject(Injector);
    const startUp = inject(StartUpService);
    const spinner = inject(ExternalSpinnerService);
    const { selectedProduct } = inject(ProductService);
    whileInView(() => ({ unsubscribe: spinner.leaveToPage() }));
    whileInView(() => {
      if (!selectedProduct.current) startUp.open();
      else if (this.hasBegun()) this.end();
      else runInInjectionContext(injector, () => this.action()?.(this));
      this.hasBegun.set(!!selectedProduct.current);
      return this.endWithOverlays();
    });
  }

  /** Milliseconds since the page was made. */
  get age(): number {
    return performance.now() - this.made;
  }

  /** Leads home; also called by a card that has nothing to open. */
  end(): void {
    void this.goHome();
  }

  /** Leads home unless the work that has just ended has led elsewhere. */
  endIfStill(): void {
    if (!this.router.currentNavigation() && this.router.url.includes('/deeplink/')) this.end();
  }

  private endWithOverlays(): Unsubscribable {
    // counts only what opens now: an overlay that was open before belongs to the former page
    const opened = OVERLAYS.map((kind) =>
      fromEvent(document, `${kind}WillPresent`).pipe(
        tap(() => this.isWaiting.set(false)),
        mergeMap(({ target }) => fromEvent(target!, `${kind}DidDismiss`)),
      ),
    );
    return merge(...opened)
      .pipe(
        delay(0), // after the overlay's own buttons have navigated
        filter(() => !this.router.currentNavigation()),
      )
      .subscribe(() => this.end());
  }
}
