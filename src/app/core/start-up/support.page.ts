import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Observable, startWith, switchMap } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { StatusBar } from '../../platform/status-bar';
import { AnalyticsService } from '../analytics/analytics.service';
import { MainRoutes } from '../constants/main-routes';
import { whileInView } from '../in-view';
import { LoaderGifComponent } from './loader-gif.component';
import { StartUpSequenceService } from './start-up-sequence.service';
import { StartUpService } from './start-up.service';

/** The start-up page: opens first at every start, and after every sign-in and sign-out. */
@Component({
  selector: 'app-support',
  imports: [LoaderGifComponent],
  template: `<app-loader-gif />`,
  host: { class: 'ion-page' },
})
export class SupportComponent {
  private readonly router = inject(Router);
  private readonly sequence = inject(StartUpSequenceService);
  private readonly analytics = inject(AnalyticsService);

  constructor() {
    const network = inject(NetworkStatus);
    const { restart$ } = inject(StartUpService);
    void inject(StatusBar).set('default', '#FFFFFF');
    whileInView(() => network.lost$.subscribe(() => this.goOffline()));
    whileInView(() =>
      restart$
        .pipe(
          startWith(undefined),
          switchMap(() => this.run()),
        )
        .subscribe(),
    );
  }

  /** One run of the start. Unsubscribing aborts it: when the customer leaves the page, or when the start runs again. */
  private run(): Observable<never> {
    return new Observable(() => {
      const end = new AbortController();
      void this.sequence.run(end.signal);
      return () => end.abort();
    });
  }

  private goOffline(): void {
    void this.analytics.report({
      product: null,
      gtm: ['support', 'error', 'error de desconexion de internet'],
      firebasePlain: 'NO TENEMOS CONEXION DEMO - PRUEBA DEMO',
    });
    void this.router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
  }
}
