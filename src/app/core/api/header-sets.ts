import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { ExternalBackendKind, ExternalBackendKinds } from '../constants/external-backend-kinds';
import { StorageService } from '../storage/storage.service';
import { newUuid } from '../uuid';

export type HeaderSet = Readonly<Record<string, string>>;

/** Sets that `getRequestHeaders` takes by name. */
export type HeaderSetKind =
  'getHeadersExternal' | 'getHeadersAzureConvergent' | 'getHeadersAverias';

const APPLICATION = 'ZOVIDAREVERAROVEZORA2R';
const WEB_ADMIN_ID = '024a7796-c84d-58f7-f843-727431392199';

const json: HeaderSet = { 'Content-Type': 'application/json' };
/** Mark of requests that `CoreHttpInterceptor` gives a bearer token. */
const requireAuth: HeaderSet = { 'require-auth': 'true' };

const subscription = (key: string): HeaderSet => ({ 'Ocp-Apim-Subscription-Key': key });

const tracing = (
  serviceId: string,
  pId: string,
  user = APPLICATION,
  application = APPLICATION,
): HeaderSet => ({
  'ZENTA-ServiceId': serviceId,
  'ZENTA-Application': application,
  'ZENTA-PID': pId,
  'ZENTA-User': user,
});

const { keys } = environment;
const { subscriptions } = keys;

const externalKeys = Object.fromEntries(
  Object.entries(ExternalBackendKinds).map(([name, kind]) => [
    kind,
    subscriptions[name as keyof typeof ExternalBackendKinds],
  ]),
) as Readonly<Record<ExternalBackendKind, string>>;

/** The headers that each family of back ends expects. Each request gets a new set. */
@Injectable({ providedIn: 'root' })
export class HeaderSets {
  private readonly storage = inject(StorageService);

  private readonly client: HeaderSet = {
    'X-IBM-Client-Id': keys.clientId,
    'X-IBM-Client-Secret': keys.clientSecret,
  };

  /** The named set, with the mark for a bearer token unless `withSession` is false. */
  getRequestHeaders(
    kind: HeaderSetKind,
    params: { option?: ExternalBackendKind } = {},
    withSession = true,
  ): HeaderSet {
    return { ...this[kind](params.option), ...(withSession && requireAuth) };
  }

  getHeaders(): HeaderSet {
    return { ...this.client, ...json };
  }

  getHeadersParamsWebAdmin(): HeaderSet {
    return {
      ...tracing(WEB_ADMIN_ID, WEB_ADMIN_ID, WEB_ADMIN_ID, 'app-convergente-admin'),
      ...this.client,
      ...json,
    };
  }

  getHeadersParamsWebPortal(): HeaderSet {
    return {
      ...tracing(keys.serviceId, keys.pId, 'orvenda'),
      ...subscription(subscriptions.gateway),
      ...json,
      ...requireAuth,
    };
  }

  getHeadersParamsBono(): HeaderSet {
    return {
      Authorization: `Basic ${keys.basicAuth}`,
      ...tracing(keys.serviceId, keys.pId, 'blindaje'),
      ...subscription(subscriptions.gateway),
      ...json,
    };
  }

  getHeadersParamsAdvertising(): HeaderSet {
    return {
      ...tracing(keys.serviceId, keys.pId),
      ...subscription(subscriptions.gateway),
      ...this.client,
      ...json,
    };
  }

  getHeadersExternal(option?: ExternalBackendKind): HeaderSet {
    const uuid = newUuid();
    return {
      ...(option && subscription(externalKeys[option])),
      ...(option === ExternalBackendKinds.appoitment && { Destination: 'Agendador' }),
      ...tracing(uuid, uuid),
      ...json,
    };
  }

  getHeadersAzureConvergent(): HeaderSet {
    return { ...this.ofFlow(), ...subscription(subscriptions.signIn), ...json };
  }

  getHeadersPenalty(): HeaderSet {
    return {
      ...tracing('1faebd94-6bd3-5441-2d27-bbea2f23da9e', 'a6a9c607-16b1-029e-888e-adacb3b557db'),
      ...subscription(subscriptions.penalties),
      ...json,
      ...requireAuth,
    };
  }

  getHeadersAverias(): HeaderSet {
    return {
      ...tracing(keys.serviceId, keys.pId),
      ...subscription(subscriptions.gateway),
      Accept: 'application/json',
    };
  }

  getHeadersAzureConvergentTest(withSession = false): HeaderSet {
    return { ...this.getHeadersAzureComPro(withSession), 'ZENTA-User': 'DUROVAZADAVUVI' };
  }

  getHeadersAzureComPro(withSession = false): HeaderSet {
    const uuid = newUuid();
    return {
      ...tracing(uuid, uuid),
      ...subscription(subscriptions.comPro),
      ...json,
      ...(withSession && requireAuth),
    };
  }

  getHeadersAzureRetrieveSales(withSession = false): HeaderSet {
    return {
      ...this.ofFlow(),
      ...subscription(subscriptions.gateway),
      ...json,
      ...(withSession && requireAuth),
    };
  }

  /** Headers of the requests that the face scan makes by itself. */
  getHeadersFaceScan(): HeaderSet {
    const pId = [newUuid(), newUuid(), newUuid()].join('|');
    return { ...this.ofFlow(pId), ...subscription(subscriptions.gateway) };
  }

  getHeadersLoginToBe(): HeaderSet {
    const uuid = newUuid();
    return { ...tracing(uuid, uuid), ...subscription(subscriptions.signIn) };
  }

  /** All requests of a flow carry the id that was made at its start. */
  private ofFlow(pId = newUuid()): HeaderSet {
    return tracing(this.storage.getServiceID() ?? '', pId);
  }
}
