import { inject, Injectable } from '@angular/core';
import { identity } from '../../core/session/signed-in';
import { StorageService } from '../../core/storage/storage.service';
import { CallService } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';

/** Tells the companion call service who has signed in on this phone. */
@Injectable({ providedIn: 'root' })
export class CompanionIdentityService {
  private readonly phone = inject(Phone);
  private readonly storage = inject(StorageService);

  tell(): void {
    if (!this.phone.isNative) return;
    const isDocument = identity(this.storage, 'authenticationFlow') === 'document';
    const id = identity(this.storage, isDocument ? 'documentNumber' : 'phoneNumber')?.trim();
    if (!id) return;
    const sent = isDocument
      ? CallService.setAppCustomData({ data: { accessId: id } })
      : CallService.setVerifiedNumber({ number: `+51${id}` });
    sent.catch(() => undefined); // iPhones do not have this service
  }
}
