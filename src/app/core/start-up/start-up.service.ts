import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { exhaustMap, filter, merge, Subject } from 'rxjs';
import { AppLinks } from '../../platform/app-links';
import { hasPage } from '../../platform/has-page';
import { NetworkStatus } from '../../platform/network';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { clearAnswers } from '../products/products-cache';
import { SendingService } from '../sending.service';
import { StorageService } from '../storage/storage.service';
import { forgetSettings } from './app-settings';
import { leaveMark } from './start-marks';

const LONG = 3_600_000;
const START = `/${MainRoutes.main}`;

/** The way back to the start-up page, which decides anew where the customer lands. */
@Injectable({ providedIn: 'root' })
export class StartUpService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly isAwake = inject(Phone).isAwake;
  /** When the app went to sleep; Infinity while it is awake. After a long sleep it stays until the app begins anew. */
  private leftAt = Infinity;
  /** True when the next start has to load the products, however new they are. */
  asksProducts = false;
  /** When the app last began anew. */
  begunAt = 0;
  /** Starts the start-up page again when it shows already: opening its address would do nothing. */
  readonly restart$ = new Subject<void>();
  /** The app begins anew: services forget what they hold in memory. */
  readonly begins$ = new Subject<void>();

  constructor() {
    this.router.events.subscribe((event) => {
      // the address of a group of pages has a route but no page of its own: nothing would show
      if (event instanceof NavigationEnd && !hasPage(this.router)) this.open();
      // a page that the start has opened leads back to it: the router skips that, as the address is the same
      if (event instanceof NavigationSkipped && event.url === START) this.open();
    });
    this.isAwake.subscribe((is) => {
      if (!this.isOutdated) this.leftAt = is ? Infinity : Date.now();
    });
    const network = inject(NetworkStatus);
    const sending = inject(SendingService);
    merge(this.isAwake, network.connected$, sending.moved$, inject(AppLinks).opened$)
      .pipe(
        filter(() => this.isOutdated && this.isAwake.value),
        filter(() => network.connected && !sending.isEndAwaited),
        exhaustMap(() => this.begin()),
      )
      .subscribe();
  }

  /** True after more than an hour of sleep. Most phones end such an app; else it begins anew by itself. */
  get isOutdated(): boolean {
    return Date.now() - this.leftAt > LONG;
  }

  /** Forgets what a start must not take over from the one before. */
  forget(): void {
    forgetSettings(this.storage);
    leaveMark(this.storage, 'appOpening');
    clearAnswers(this.storage);
    this.begins$.next();
  }

  /** Starts the app as if it had just been opened. */
  async begin({ asksProducts = false } = {}): Promise<void> {
    this.forget();
    this.asksProducts = asksProducts;
    await this.modals.closeAll();
    this.begunAt = Date.now();
    await this.toStart();
    this.leftAt = this.isAwake.value ? Infinity : this.begunAt;
  }

  /** Opens the start-up page as root: no page of an earlier customer stays below. */
  open(): void {
    void this.toStart();
  }

  private async toStart(): Promise<void> {
    if (this.router.url.split('?')[0] === START) this.restart$.next();
    else await this.nav.navigateRoot(MainRoutes.main);
  }
}
