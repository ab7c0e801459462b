import { Capacitor, registerPlugin } from '@capacitor/core';
import { environment } from '../../environments/environment';

type Methods = Record<string | symbol, ((...given: unknown[]) => Promise<unknown>) | undefined>;

function doubleOf(plugin: string): Methods | undefined {
  if (!environment.recorder) return undefined;
  return (globalThis as { pluginDoubles?: Record<string, Methods> }).pluginDoubles?.[plugin];
}

/**
 * Facilities that only the operator's native build has. Elsewhere every call fails with "not
 * available", so that a check can never pass by default; a test may put a double in their place.
 */
function onlyInNativeBuild<T>(plugin: string): T {
  const call =
    (method: string | symbol) =>
    (...given: unknown[]) =>
      doubleOf(plugin)?.[method]?.(...given) ?? Promise.reject(new Error('not available'));
  // with a `then` the proxy would count as a promise, and `await` would never end
  const get = (_: object, name: string | symbol) => (name === 'then' ? undefined : call(name));
  const load = () => new Proxy({}, { get });
  const inPhone = doubleOf(plugin) && { android: load, ios: load };
  return registerPlugin<T>(plugin, { web: load, ...inPhone });
}

function isThere(plugin: string): boolean {
  return Capacitor.isNativePlatform()
    ? Capacitor.isPluginAvailable(plugin)
    : doubleOf(plugin) !== undefined;
}

/** Says with the code 0 that this phone has Huawei mobile services. */
export const HuaweiServices = onlyInNativeBuild<{ isAvailable(): Promise<{ code: number }> }>(
  'HuaweiServices',
);

/** The keychain of an iPhone; on Android an encrypted store that needs a screen lock to open. */
export interface SecureStorePlugin {
  open(options: { name: string }): Promise<void>;
  get(options: { key: string }): Promise<{ value: string | null }>;
  set(options: { key: string; value: string }): Promise<void>;
  remove(options: { key: string }): Promise<void>;
}
export const SecureStore = onlyInNativeBuild<SecureStorePlugin>('SecureStore');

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
export const CallService = onlyInNativeBuild<CallServicePlugin>('CallService');

/** True where the build has the call service: else nobody is asked for its permissions. */
export function hasCallService(): boolean {
  return isThere('CallService');
}

/** Permissions that Android gives while the app runs, by their full names. */
export interface PhonePermissionsPlugin {
  check(options: { permissions: string[] }): Promise<{ granted: string[] }>;
  request(options: { permissions: string[] }): Promise<void>;
}
export const PhonePermissions = onlyInNativeBuild<PhonePermissionsPlugin>('PhonePermissions');

/** Raises the document event "onSMSArrive", with the message as `body`, while it watches. Android only. */
export interface SmsWatchPlugin {
  checkPermissions(): Promise<{ receive: 'granted' | 'denied' | 'prompt' }>;
  requestPermissions(): Promise<unknown>;
  start(): Promise<void>;
  stop(): Promise<void>;
}
export const SmsWatch = onlyInNativeBuild<SmsWatchPlugin>('SmsWatch');

/** Scans face and document, and asks the identity gateway by itself. */
export interface FaceScanPlugin {
  getVersion(): Promise<{ version: string }>;
  startValidation(options: { values: (string | null)[] }): Promise<{ answer: string }>;
}
export const FaceScan = onlyInNativeBuild<FaceScanPlugin>('FaceScan');

/** What a window above the app tells of the page that it shows. */
export interface WindowEvent {
  type: 'loadStart' | 'loadStop' | 'loadError' | 'message' | 'exit';
  /** Address of the page that is asked for, or that has failed. */
  url?: string;
  /** What the page has posted. */
  data?: unknown;
}

/** A window above the app that shows a web page and tells what it loads. */
export interface EmbeddedBrowserPlugin {
  /**
   * Without a caption the window has no bar. The phone's back button closes it. A hidden window loads its page unseen,
   * until `show`. An address without the text `keepsTo` opens in the phone's own browser instead, and the window stays
   * as it is.
   */
  open(options: {
    url: string;
    closeCaption?: string;
    barColor?: string;
    hidden?: boolean;
    keepsTo?: string;
  }): Promise<void>;
  show(): Promise<void>;
  /** Runs a script in the page and gives its value. */
  run(options: { code: string }): Promise<{ value: unknown }>;
  insertStyles(options: { css: string }): Promise<void>;
  close(): Promise<void>;
  addListener(event: 'window', hear: (event: WindowEvent) => void): Promise<{ remove(): unknown }>;
}
export const EmbeddedBrowser = onlyInNativeBuild<EmbeddedBrowserPlugin>('EmbeddedBrowser');

/** Hands a text to an app by its name: "whatsapp", "facebook", "instagram". */
export interface AppSharePlugin {
  canShare(options: { app: string }): Promise<{ result: boolean }>;
  share(options: { app: string; text: string }): Promise<void>;
}
export const AppShare = onlyInNativeBuild<AppSharePlugin>('AppShare');

export function hasEmbeddedBrowser(): boolean {
  return isThere('EmbeddedBrowser');
}

export function hasFaceScan(): boolean {
  return isThere('FaceScan');
}
