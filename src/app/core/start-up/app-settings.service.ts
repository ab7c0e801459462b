import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, Observable, tap, throwError } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ObservabilityService } from '../analytics/observability.service';
import { ApiService } from '../api/api.service';
import { isHandled } from '../api/handled-error';
import { recordReply } from '../api/record-reply';
import { StorageService } from '../storage/storage.service';
import { AppSettings } from './app-settings';

const EARLY = 10_000;

const SWITCHES = [
  'statusapp',
  'updateios',
  'updateandroid',
  'loginoldios',
  'loginoldandroid',
] as const satisfies (keyof AppSettings)[];

@Injectable({ providedIn: 'root' })
export class AppSettingsService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly observabilityService = inject(ObservabilityService);
  private ahead?: Observable<AppSettings>;

  /** Asks while the first page is still loading: the start takes up the answer. */
  askAhead(): void {
    const reply = new AsyncSubject<AppSettings>();
    const start = performance.now();
    this.storage.setNewServiceID();
    this.ask().subscribe(reply);
    // asked again after a quick failure or without a network, which may be over by now; not after a long wait, which
    // the customer would have twice
    this.ahead = reply.pipe(
      catchError((error: unknown) =>
        isHandled(error) || performance.now() - start < EARLY
          ? this.ask()
          : throwError(() => error),
      ),
    );
  }

  /** True while the answer that was asked for ahead has not been used. */
  get isAskedAhead(): boolean {
    return !!this.ahead;
  }

  getMainApp(): Observable<AppSettings> {
    const { ahead } = this;
    this.ahead = undefined;
    return ahead ?? this.ask();
  }

  /** Monitoring learns how long the back end has taken, not how long the start still waits. */
  private ask(): Observable<AppSettings> {
    const start = performance.now();
    const report = (error?: unknown) =>
      this.observabilityService.registerPageAction(
        'Consulta Settings',
        performance.now() - start,
        error,
      );
    return this.apiService
      .setUrlExternallPath(
        `${environment.apiBases.gateway}api-ne-customermanagement-supportconvergent-oc/v2/settingsapp`,
      )
      .execGetJsonAzure<AppSettings>(false)
      .pipe(
        recordReply({ numbers: SWITCHES }),
        tap({
          next: () => {
            report();
            report(); // twice on purpose: for the answer, and for the settings that were stored
          },
          error: report,
        }),
      );
  }
}
