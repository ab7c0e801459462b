import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device';
import { AppStoreLinks } from '../constants/links';
import { AppConfigData, StorageService } from '../storage/storage.service';
import { AppSettings } from './app-settings';
import { isUpdatePutOff } from './noted-settings';
import { isOlderVersion } from './version';

export type ApplicationStatus = 'runs' | 'maintenance' | 'update';

/** Stores the remote settings that later pages need, and decides whether the app may run. */
@Injectable({ providedIn: 'root' })
export class ApplicationStatusService {
  private readonly storage = inject(StorageService);
  private readonly device = inject(Device);

  /** Stores the settings that pages read one by one. */
  noteSettings(settings: AppSettings): void {
    const { ratingpopupstatus, minnumbermonthstomakecapl, additionalData = [] } = settings;
    const additional = (key: string) => additionalData.find((entry) => entry.key === key)?.value;
    this.storage.setData('isSLAOn', String(ratingpopupstatus ?? ''));
    this.storage.setData('internetSpeedMax', String(additional('internetspeedmax') ?? 0));
    this.storage.setData('minnumbermonthstomakecapl', String(minnumbermonthstomakecapl ?? 0));
    this.storage.setData('schedulingavailabledate', additional('schedulingavailabledate') ?? '');
    this.storage.setJsonData('configData', {
      biometryversion: additional('biometryversion') ?? null,
      buyZunfo: additional('buyzunfo') === 'true',
      urlStore: '',
    } satisfies AppConfigData);
  }

  async apply(settings: AppSettings): Promise<ApplicationStatus> {
    const { os } = await this.device.info();
    const isApple = os === 'iOS' || os === 'Mac';
    const [offered = '', installed, login, update] = isApple
      ? [
          settings.iosappversion,
          environment.versionAppIos,
          settings.loginoldios,
          settings.updateios,
        ]
      : [
          settings.androidappversion,
          environment.versionAppAndroid,
          settings.loginoldandroid,
          settings.updateandroid,
        ];
    const urlStore = await this.storeLink(isApple);
    const isOutdated = isOlderVersion(installed, offered);

    this.storage.setData('blobstorageurl', settings.blobstorageurl ?? '');
    this.storage.setData('versionApp', offered);
    this.storage.setData('login', login === 1 ? 'loginP' : 'login');
    this.storage.setData('update', update === 1 ? '1' : '0');
    if (isOutdated) this.storage.setData('urlStore', urlStore);
    this.storage.setJsonData('configData', { ...this.storage.getConfigData(), urlStore });

    if (settings.statusapp !== 1) return 'maintenance';
    const isPutOff = isUpdatePutOff(this.storage);
    return isOutdated && !isPutOff ? 'update' : 'runs';
  }

  private async storeLink(isApple: boolean): Promise<string> {
    if (isApple) return AppStoreLinks.APP_STORE;
    const isHuawei = await this.device.hasHuaweiServices();
    return isHuawei ? AppStoreLinks.HUAWEI_STORE : AppStoreLinks.PLAY_STORE;
  }
}
