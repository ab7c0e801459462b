import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { signInGateway } from '../start-up/app-settings';
import { StorageService } from '../storage/storage.service';
import { ApiTarget } from './api-target';
import { addressOfBuild } from './environment-words';
import { HeaderSet, HeaderSets } from './header-sets';

/** Sends requests to the operator's back ends: a setter takes the address and returns the target that sends them. */
@Injectable({ providedIn: 'root' })
export class ApiService {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly headerSets = inject(HeaderSets);

  setUrlPathApi(path: string): ApiTarget {
    return this.at(environment.serviceUrl + addressOfBuild('olderBackEnd', path, environment));
  }

  setUrlPathApiAzure(path: string): ApiTarget {
    return this.at(environment.serviceUrlAzure + addressOfBuild('gatewayPath', path, environment));
  }

  setUrlPathApiAzureTest(path: string): ApiTarget {
    return this.at(
      addressOfBuild('secondGateway', environment.serviceUrlAzureTest, environment) + path,
    );
  }

  setUrlExternallPath(url: string): ApiTarget {
    return this.at(addressOfBuild('wholeAddress', url, environment));
  }

  setUrlExternallPath2(path: string): ApiTarget {
    return this.at(
      environment.serviceUrlAzure + addressOfBuild('certificationPath', path, environment),
    );
  }

  /** The sign-in gateway's address comes from the remote settings; before they are there, from the build. */
  setUrlExternallPathLoginToBe(path: string): ApiTarget {
    const base =
      signInGateway(this.storage) ??
      addressOfBuild('loginGateway', environment.loginGatewayUrl, environment);
    return this.at(base + path);
  }

  setUrlExternallPathLoginToBeStorage(path: string): ApiTarget {
    return this.at(
      addressOfBuild('parameterStore', environment.parameterStoreUrl, environment) + path,
    );
  }

  /** Headers of the web portal, to hand to `withUrlPost`. */
  getHeadersParamsWebPortal(): HeaderSet {
    return this.headerSets.getHeadersParamsWebPortal();
  }

  private at(url: string): ApiTarget {
    return new ApiTarget(url, this.http, this.headerSets);
  }
}
