import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { hasPage } from '../../platform/has-page';
import { MainRoutes } from '../constants/main-routes';

/** The way back to the start-up page, which decides anew where the customer lands. */
@Injectable({ providedIn: 'root' })
export class StartUpService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  /** The start-up page shows already: opening its address would do nothing. */
  readonly restart$ = new Subject<void>();

  constructor() {
    // the router takes the address of a group of pages for one of them, and shows nothing
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd && !hasPage(this.router)) this.open();
    });
  }

  /** Opens it as root: no page of an earlier customer lives on below. */
  open(): void {
    if (this.router.url.split('?')[0] === `/${MainRoutes.main}`) this.restart$.next();
    else void this.nav.navigateRoot(MainRoutes.main);
  }
}
