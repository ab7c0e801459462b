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
import { dropMark, leaveMark } from './start-marks';

const LONG = 3_600_000;
const START = `/${MainRoutes.main}`;

/** Opens the start-up page, and starts the app again after a long sleep. */
@Injectable({ providedIn: 'root' })
export class StartUpService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly isAwake = inject(Phone).isAwake;
  /**
   * When the app went to sleep; Infinity while it is awake. After more than an hour it is kept until the app restarts.
   */
  private leftAt = Infinity;
  /** True when the next start has to load the products, even if the stored ones are new. */
  asksProducts = false;
  /**
   * True when a suspended or a new line may work by now. The customer may have paid on a web page or in another app since
   * the app last asked.
   */
  mayWorkByNow = true;
  /** When `begin` last started the app again. */
  begunAt = 0;
  /** Runs the start again when the start-up page is open already: opening its address would do nothing. */
  readonly restart$ = new Subject<void>();
  /** Emits when the app starts again. Services then forget the data that they hold in memory. */
  readonly begins$ = new Subject<void>();

  constructor() {
    this.router.events.subscribe((event) => {
      // some addresses have a route, but no page: nothing would show
      if (event instanceof NavigationEnd && !hasPage(this.router)) this.open();
      // the router skips a navigation to the address that is open already: here the start has to run again
      if (event instanceof NavigationSkipped && event.url === START) this.open();
    });
    this.isAwake.subscribe((is) => {
      this.mayWorkByNow ||= !is;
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

  /** True after more than an hour of sleep. Most phones end the app by then; if not, it starts again by itself. */
  get isOutdated(): boolean {
    return Date.now() - this.leftAt > LONG;
  }

  /** Drops the data that the next start must load again. */
  forget(): void {
    forgetSettings(this.storage);
    leaveMark(this.storage, 'appOpening');
    dropMark(this.storage, 'startTimeLoadingLogin'); // the home would report a wrong time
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

  /** Opens the start-up page, and closes all others: they may show data of an earlier customer. */
  open(): void {
    void this.toStart();
  }

  private async toStart(): Promise<void> {
    if (this.router.url.split('?')[0] === START) this.restart$.next();
    else await this.nav.navigateRoot(MainRoutes.main);
  }
}
