import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { MainRoutes } from '../constants/main-routes';

/** The way back to the start-up page, which decides anew where the customer lands. */
@Injectable({ providedIn: 'root' })
export class StartUpService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  /** The start-up page shows already: opening its address would do nothing. */
  readonly restart$ = new Subject<void>();

  /** Opens it as root: no page of an earlier customer lives on below. */
  open(): void {
    if (this.router.url.split('?')[0] === `/${MainRoutes.main}`) this.restart$.next();
    else void this.nav.navigateRoot(MainRoutes.main);
  }
}
