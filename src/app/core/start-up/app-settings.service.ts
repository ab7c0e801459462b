import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, Observable, tap, throwError } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ObservabilityService } from '../analytics/observability.service';
import { ApiService } from '../api/api.service';
import { isHandled } from '../api/handled-error';
import { recordReply } from '../api/record-reply';
import { StorageService } from '../storage/storage.service';
import { AppSettings } from './app-settings';

/** Milliseconds within which a failure is quick: the customer can wait for a second request. */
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

  /** Asks for the settings while the first page is still loading. `getMainApp` then returns this answer. */
  askAhead(): void {
    const reply = new AsyncSubject<AppSettings>();
    const start = performance.now();
    this.storage.setNewServiceID();
    this.ask().subscribe(reply);
    // after a quick failure, or without a network, the app asks again: the reason may be gone by now. After a long wait
    // it does not, because the customer would have to wait as long again.
    this.ahead = reply.pipe(
      catchError((error: unknown) =>
        isHandled(error) || performance.now() - start < EARLY
          ? this.ask()
          : throwError(() => error),
      ),
    );
  }

  /** True from `askAhead` until `getMainApp` has returned its answer. */
  get isAskedAhead(): boolean {
    return !!this.ahead;
  }

  getMainApp(): Observable<AppSettings> {
    const { ahead } = this;
    this.ahead = undefined;
    return ahead ?? this.ask();
  }

  /** Reports to monitoring how long the back end takes, not how long the start waits. */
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
