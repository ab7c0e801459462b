import { registerPlugin } from '@capacitor/core';

/**
 * Facilities that only the operator's native build has. Elsewhere every call fails with "not
 * available", so that a check can never pass by default.
 */
const onlyInNativeBuild = {
  web: () =>
    new Proxy(
      {},
      // a proxy that is thenable would never come out of the await that loads it
      { get: (_, name) => (name === 'then' ? undefined : () => Promise.reject(notAvailable())) },
    ),
};
const notAvailable = () => new Error('not available');

/** Says with the code 0 that this phone has Huawei mobile services. */
export const HuaweiServices = registerPlugin<{ isAvailable(): Promise<{ code: number }> }>(
  'HuaweiServices',
  onlyInNativeBuild,
);

/** The keychain of an iPhone; on Android an encrypted store that needs a screen lock to open. */
export interface SecureStorePlugin {
  open(options: { name: string }): Promise<void>;
  get(options: { key: string }): Promise<{ value: string | null }>;
  set(options: { key: string; value: string }): Promise<void>;
  remove(options: { key: string }): Promise<void>;
}
export const SecureStore = registerPlugin<SecureStorePlugin>('SecureStore', onlyInNativeBuild);

type Question = () => Promise<{ result: boolean }>;

/** The companion service that tells who calls. Android only; it asks for permissions of its own. */
export interface CallServicePlugin {
  isProminentApproved: Question;
  setProminentApproved: Question;
  isAutostartDetected: Question;
  hasAutostartEverRequested: Question;
  requestAutostart: Question;
  isXiaomiPermsDetected: Question;
  haveXiaomiPermsEverRequested: Question;
  requestXiaomiPerms: Question;
  isOverlayRequired: Question;
  isOverlayGranted: Question;
  requestOverlay: Question;
  setVerifiedNumber(options: { number: string }): Promise<void>;
  setAppCustomData(options: { data: Record<string, string> }): Promise<void>;
}
export const CallService = registerPlugin<CallServicePlugin>('CallService', onlyInNativeBuild);

/** Raises the document event "onSMSArrive", with the message as `body`, while it watches. Android only. */
export interface SmsWatchPlugin {
  checkPermissions(): Promise<{ receive: 'granted' | 'denied' | 'prompt' }>;
  requestPermissions(): Promise<unknown>;
  start(): Promise<void>;
  stop(): Promise<void>;
}
export const SmsWatch = registerPlugin<SmsWatchPlugin>('SmsWatch', onlyInNativeBuild);

/** Scans face and document, and asks the identity gateway by itself. */
export interface FaceScanPlugin {
  getVersion(): Promise<{ version: string }>;
  startValidation(options: { values: (string | null)[] }): Promise<{ answer: string }>;
}
export const FaceScan = registerPlugin<FaceScanPlugin>('FaceScan', onlyInNativeBuild);
