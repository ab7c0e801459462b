import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../api/api.service';
import { recordReply } from '../api/record-reply';
import { StorageService } from '../storage/storage.service';
import { AppSettings } from './app-settings';

@Injectable({ providedIn: 'root' })
export class AppSettingsService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private ahead?: Observable<AppSettings>;

  /** Asks while the first page is still loading: the start takes up the answer. */
  askAhead(): void {
    const reply = new AsyncSubject<AppSettings>();
    this.storage.setNewServiceID();
    this.ask().subscribe(reply);
    this.ahead = reply;
  }

  getMainApp(): Observable<AppSettings> {
    const { ahead } = this;
    this.ahead = undefined;
    // what has failed meanwhile says nothing about now
    return ahead?.pipe(catchError(() => this.ask())) ?? this.ask();
  }

  private ask(): Observable<AppSettings> {
    this.apiService.setUrlExternallPath(
      `${environment.apiBases.gateway}api-ne-customermanagement-supportconvergent-oc/v2/settingsapp`,
    );
    return this.apiService.execGetJsonAzure<AppSettings>(false).pipe(recordReply());
  }
}
