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
  /** When the app went to sleep; kept after a long sleep until it has begun anew. */
  private leftAt = Infinity;
  /** The next start asks for the products, whatever their age. One that fails leaves them as old as they are. */
  asksProducts = false;
  /** When it last began anew. */
  begunAt = 0;
  /** The start-up page shows already: opening its address would do nothing. */
  readonly restart$ = new Subject<void>();
  /** The app begins: what was known in memory is forgotten, too. */
  readonly begins$ = new Subject<void>();

  constructor() {
    this.router.events.subscribe((event) => {
      // the router takes the address of a group of pages for one of them, and shows nothing
      if (event instanceof NavigationEnd && !hasPage(this.router)) this.open();
      // a page that the start has led to sends the customer back, and the router stays where it is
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
        filter(() => network.connected && !sending.isUnread),
        exhaustMap(() => this.begin()),
      )
      .subscribe();
  }

  /** Phones end an app that has slept for long. Where one does not, it begins anew by itself. */
  get isOutdated(): boolean {
    return Date.now() - this.leftAt > LONG;
  }

  /** What no start takes over from the one before. */
  forget(): void {
    forgetSettings(this.storage);
    leaveMark(this.storage, 'appOpening');
    clearAnswers(this.storage);
    this.begins$.next();
  }

  /** The app as if it had just been opened. */
  async begin({ asksProducts = false } = {}): Promise<void> {
    this.forget();
    this.asksProducts = asksProducts;
    await this.modals.closeAll();
    this.begunAt = Date.now();
    await this.toStart();
    this.leftAt = this.isAwake.value ? Infinity : this.begunAt;
  }

  /** Opens it as root: no page of an earlier customer lives on below. */
  open(): void {
    void this.toStart();
  }

  private async toStart(): Promise<void> {
    if (this.router.url.split('?')[0] === START) this.restart$.next();
    else await this.nav.navigateRoot(MainRoutes.main);
  }
}
