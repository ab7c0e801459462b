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
import type { SuspensionExit } from '../../core/suspension/modal-suspension.service';
import { HeaderComponent } from '../header/header.component';
import { SpinnerComponent } from '../loading/spinner.component';

const OVERLAYS = ['ionModal', 'ionPopover', 'ionAlert', 'ionActionSheet'];

/** Roles with which an overlay closes when its button has begun to load the next page. */
const GOES_ON: readonly unknown[] = ['pay', 'reconnect'] satisfies SuspensionExit[];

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
  protected readonly hasBegun = signal(false);
  protected readonly isWaiting = signal(true);
  private isInView = false;

  constructor() {
    const injector = inject(Injector);
    const startUp = inject(StartUpService);
    const spinner = inject(ExternalSpinnerService);
    const { selectedProduct } = inject(ProductService);
    whileInView(() => ({ unsubscribe: spinner.leaveToPage() }));
    whileInView(() => {
      this.isInView = true;
      return { unsubscribe: () => (this.isInView = false) };
    });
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

  /** Leads home. */
  end(): void {
    void this.goHome();
  }

  /** Leads home, unless the action that has just ended has opened another page. */
  endIfStill(): void {
    if (this.isInView && !this.router.currentNavigation()) this.end();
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
        filter(() => !this.router.currentNavigation()),
      )
      .subscribe(({ detail }) => {
        if (GOES_ON.includes(detail.role)) this.isWaiting.set(true);
        else this.end();
      });
  }
}
