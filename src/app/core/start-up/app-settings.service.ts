import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { recordReply } from '../api/record-reply';
import { CommonApiBase } from '../constants/api-bases';
import { AppVersionApiPaths } from '../constants/api-paths';
import { AppSettings } from './app-settings';

@Injectable({ providedIn: 'root' })
export class AppSettingsService {
  private readonly apiService = inject(ApiService);

  getMainApp(): Observable<AppSettings> {
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + AppVersionApiPaths.getSettingsApp,
    );
    return this.apiService.execGetJsonAzure<AppSettings>(false).pipe(recordReply());
  }
}
