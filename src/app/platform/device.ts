import { inject, Injectable } from '@angular/core';
import { environment } from '../../environments/environment';
import { HuaweiServices } from './operator-plugins';
import { Phone } from './phone';

export interface DeviceInfo {
  /** "iOS", "Mac", "Android" or another name. */
  os: string;
  userAgent: string;
  appVersion: string;
  appBuild: string;
}

@Injectable({ providedIn: 'root' })
export class Device {
  private readonly phone = inject(Phone);

  async info(): Promise<DeviceInfo> {
    const { userAgent } = navigator;
    const os = this.phone.isAndroid ? 'Android' : this.phone.isIos ? 'iOS' : browserOs(userAgent);
    if (!this.phone.isNative)
      return { os, userAgent, appVersion: environment.versionAppAndroid, appBuild: '0' };
    const { App } = await import('@capacitor/app');
    const { version, build } = await App.getInfo();
    return { os, userAgent, appVersion: version, appBuild: build };
  }

  /** True for phones with Huawei's mobile services. A check that fails counts as no. */
  async hasHuaweiServices(): Promise<boolean> {
    try {
      return (await HuaweiServices.isAvailable()).code === 0;
    } catch {
      return false;
    }
  }
}

function browserOs(userAgent: string): string {
  return /Mac OS/.test(userAgent) ? 'Mac' : (/Android|Windows|Linux/.exec(userAgent)?.[0] ?? '');
}
