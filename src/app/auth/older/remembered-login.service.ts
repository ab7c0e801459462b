import { inject, Injectable } from '@angular/core';
import { SecureStorageService } from '../../core/storage/secure-storage.service';
import { StorageService } from '../../core/storage/storage.service';

export interface LoginCustomer {
  documentType: 'DNI' | 'CEX';
  documentNumber: string;
  password: string;
}

/** Record in the secure store. `cryptoKey` is the password in Base64. */
type AuthData = Omit<LoginCustomer, 'password'> & { cryptoKey?: string };

const KEY = 'authData';

/** Remembers document and password for the former sign-in. The plain store never holds the password. */
@Injectable({ providedIn: 'root' })
export class RememberedLoginService {
  private readonly storage = inject(StorageService);
  private readonly secureStorage = inject(SecureStorageService);

  async remember({ documentType, documentNumber, password }: LoginCustomer): Promise<void> {
    const document: AuthData = { documentType, documentNumber };
    if (password && this.secureStorage.isEncryptedStoreInUse)
      await this.secureStorage.setJson(KEY, { ...document, cryptoKey: btoa(password) });
    this.storage.setJsonData(KEY, document); // last, as the secure store removes the plain copy
  }

  async recall(): Promise<LoginCustomer | null> {
    const known = this.storage.getJsonData<AuthData>(KEY, 'record');
    if (!known) return null;
    const { documentType, documentNumber } = known;
    // earlier versions kept the password beside the document
    const full = known.cryptoKey ? known : await this.recallSecret();
    const isSame = full?.documentType === documentType && full.documentNumber === documentNumber;
    const password = isSame && full.cryptoKey ? atob(full.cryptoKey) : '';
    const customer = { documentType, documentNumber, password };
    await this.remember(customer);
    return customer;
  }

  private async recallSecret(): Promise<AuthData | null> {
    return this.secureStorage.isEncryptedStoreInUse
      ? this.secureStorage.getJson<AuthData>(KEY)
      : null;
  }
}
