import type { Page } from '@playwright/test';
import { globSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { shared } from '../src/environments/shared.ts';

/** "PHONE=iphone npm run e2e": all journeys run on an iPhone. The engine stays Chromium's. */
export const playsIphone = process.env['PHONE'] === 'iphone';

const PLUGINS = 'node_modules/@capacitor';
const CORE = `${PLUGINS}/android/capacitor/src/main`;

interface Method {
  name: string;
  rtype?: string;
}

/** Methods that an Android plugin offers to the page, from its source: "@PluginMethod fun open(…)". */
const methodsOf = (source: string): Method[] =>
  [
    ...source.matchAll(
      /@PluginMethod(?:\(returnType = PluginMethod\.RETURN_(\w+)\))?\s(?:\s*(?:@\w+(?:\([^)]*\))?|public|override|void|fun))*\s+(\w+)\(/g,
    ),
  ].map(([, type = 'PROMISE', name]) =>
    type === 'NONE' ? { name } : { name, rtype: type.toLowerCase() },
  );

/** Plugins as Android announces them to the page: each with its own methods and the inherited ones. */
const readAndroid = () => {
  const inherited = methodsOf(readFileSync(`${CORE}/java/com/getcapacitor/Plugin.java`, 'utf8'));
  return globSync(`${PLUGINS}/*/**/src/main/**/*.{java,kt}`).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const [, name, type] =
      /^@CapacitorPlugin(?:\(\s*name = "(\w+)"[^]*?)?\s(?:public )?class (\w+)/m.exec(source) ?? [];
    if (!type) return [];
    const methods = new Map([...inherited, ...methodsOf(source)].map((one) => [one.name, one]));
    return [{ name: name ?? type, methods: [...methods.values()] }];
  });
};

const PROMISE = { rtype: 'promise' };

/** The same for iPhones: 'CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise)'. */
const readIphone = () =>
  globSync(`${PLUGINS}/{ios,*/ios}/Sources/**/*.{swift,m}`).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const name = /(?:let jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/.exec(source)?.[1];
    if (!name) return [];
    const methods: Method[] = [
      { name: 'addListener' },
      { name: 'removeListener' },
      { name: 'removeAllListeners', ...PROMISE },
      { name: 'checkPermissions', ...PROMISE },
      { name: 'requestPermissions', ...PROMISE },
    ];
    for (const [, method = '', type = ''] of source.matchAll(
      /CAP(?:PluginMethod\(name: "|_PLUGIN_METHOD\()(\w+).*CAPPluginReturn(\w+)/g,
    ))
      methods.push({ name: method, ...(type !== 'None' && { rtype: type.toLowerCase() }) });
    return [{ name, methods }];
  });

/** Plugins as JSON. Each worker reads them once, because all its journeys use the same kind of phone. */
let plugins = '';

const bridge = `${readFileSync(`${CORE}/assets/native-bridge.js`, 'utf8')}
for (const { name, methods } of Capacitor.PluginHeaders) {
  const plugin = (Capacitor.Plugins[name] = {
    addListener: (event, callback) => Capacitor.addListener(name, event, callback),
  });
  for (const { name: method, rtype } of methods)
    if (!/^(add|remove)Listener$/.test(method))
      plugin[method] = (options, callback) =>
        rtype === 'promise'
          ? Capacitor.nativePromise(name, method, options)
          : Capacitor.nativeCallback(name, method, options, callback);
}`;

interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, unknown>;
}

export interface Notice {
  id: number;
  title: string;
  body: string;
  extra?: unknown;
  isExactNotification?: boolean;
}

export type Connection = 'wifi' | 'cellular' | 'none';

const APP = 'com.example.mizelkoran';
const ANDROID_FOLDERS: Record<string, string> = {
  EXTERNAL: `/storage/emulated/0/Android/data/${APP}/files/`,
  LIBRARY_NO_CLOUD: `/data/user/0/${APP}/files/`,
  CACHE: `/data/user/0/${APP}/cache/`,
};
const IPHONE_FOLDERS: Record<string, string> = {
  LIBRARY_NO_CLOUD: '/var/mobile/Containers/Data/Application/1/Library/NoCloud/',
  CACHE: '/var/mobile/Containers/Data/Application/1/Library/Caches/',
};

/** Objects by which Capacitor's script knows the kind of phone, and calls it. */
const ANDROID_LINE = 'window.androidBridge = { postMessage: (call) => void window.toPhone(call) };';
const IPHONE_LINE =
  'window.webkit = { messageHandlers: { bridge: { postMessage: (call) => void window.toPhone(JSON.stringify(call)) } } };';

/** Objects of the page that receive the phone's answers. */
interface Web {
  androidBridge?: MessagePort;
  Capacitor: {
    fromNative(reply: unknown): void;
    triggerEvent(event: string, target: string): void;
  };
}

/** Error for a method that this kind of phone lacks. */
const unimplemented = () => new Error('not implemented', { cause: 'UNIMPLEMENTED' });

/**
 * Plays an Android phone or an iPhone, so that the browser works as Capacitor's web view. The bridge between page and
 * phone is Capacitor's own; methods, events and answers are those of the plugins' sources.
 */
export class Phone {
  /** Methods that the app has called, such as "App.exitApp". */
  readonly calls: string[] = [];
  /** Files that the app has written, by their paths. */
  readonly files = new Map<string, Buffer>();
  /** Notices in the status bar. */
  notices: Notice[] = [];
  /** What the app has opened in other apps: files by their names, shared data, the phone's settings. */
  shown: string[] = [];
  /** True when the customer allows notices. Else the app does not register the phone for push messages. */
  allowsNotices = false;
  private network = { connected: true, connectionType: 'wifi' as Connection };
  private listeners: (Call & { event: string })[] = [];
  /** Events that wait for their first listener. */
  private kept: [key: string, data: object][] = [];

  /** The network that the phone had when its screen went dark. */
  private networkBefore?: Connection;
  /** True when the network has changed since then. */
  private isNetworkNew = false;

  private readonly page: Page;
  readonly isIphone: boolean;
  private constructor(page: Page, isIphone: boolean) {
    this.page = page;
    this.isIphone = isIphone;
  }

  /** Gives a page its phone. Call it before the page opens the app. */
  static async of(page: Page, isIphone: boolean): Promise<Phone> {
    const phone = new Phone(page, isIphone);
    phones.set(page, phone);
    plugins ||= JSON.stringify(isIphone ? readIphone() : readAndroid());
    await page.exposeFunction('toPhone', (call: string) => phone.hear(JSON.parse(call) as Call));
    await page.addInitScript(`if (window === top && location.protocol !== 'about:') {
      ${isIphone ? IPHONE_LINE : ANDROID_LINE}
      window.Capacitor = { Plugins: {}, PluginHeaders: ${plugins} };
      window.WEBVIEW_SERVER_URL = location.origin;
      void window.toPhone('{"methodName":"start"}');
      ${bridge}
    }`);
    return phone;
  }

  /** Sends the app to the background. Until it is back it does not learn that the network has changed. */
  async pause(): Promise<void> {
    this.networkBefore = (await this.status()).connectionType;
    await this.tell('App.pause');
    await this.tell('App.appStateChange', { isActive: false });
  }

  async resume(): Promise<void> {
    const before = this.networkBefore;
    this.networkBefore = undefined;
    if (this.isNetworkNew) await this.tellPage();
    await this.tell('App.appStateChange', { isActive: true });
    await this.tell('App.resume');
    const status = await this.status();
    const isOther = status.connectionType !== before;
    // Android reports any network when it wakes up, also one that does not reach the internet
    if (isOther || (!this.isIphone && status.connectionType !== 'none'))
      await this.tell('Network.networkStatusChange', status);
  }

  /** Ends the app. Links and notices that are tapped now wait for its next start. */
  endApp(): void {
    this.listeners = [];
  }

  /** `connected` is false while a network does not reach the internet. Only Android checks this. */
  async setNetwork(connectionType: Connection, connected = connectionType !== 'none') {
    const isThere = connectionType !== 'none';
    this.network = { connected: this.isIphone ? isThere : connected, connectionType };
    this.isNetworkNew = !!this.networkBefore;
    if (this.isNetworkNew) return;
    await this.tell('Network.networkStatusChange', this.network);
    await this.tellPage(); // a little later, as on some phones
  }

  /** Makes the browser say "online" or "offline", too. */
  private tellPage = () =>
    this.page.evaluate((is) => {
      if (navigator.onLine === is) return;
      Object.defineProperty(navigator, 'onLine', { configurable: true, get: () => is });
      dispatchEvent(new Event(is ? 'online' : 'offline'));
    }, this.network.connectionType !== 'none');

  /** Present network; none when the journey has taken the browser offline. */
  private async status(): Promise<typeof this.network> {
    return (await this.page.evaluate(() => navigator.onLine))
      ? this.network
      : { connected: false, connectionType: 'none' };
  }

  /** Taps a link outside the app. If the app is not running, the link starts it. */
  follow = (url: string) => this.tell('App.appUrlOpen', { url }, true);

  /** Sends a push message while the app is in front. Android does not show such messages: the app has to. */
  push = (title: string, body: string, data: Record<string, string>) =>
    this.tell(
      'PushNotifications.pushNotificationReceived',
      { id: '1', data, title, body },
      !this.isIphone,
    );

  /** Taps a push message that came while the app was not in front. If the app is not running, the tap starts it. */
  tapPush(data: Record<string, string>): Promise<void> {
    const more = this.isIphone
      ? { 'gcm.message_id': '10', aps: { alert: { title: 'Zelkoran' } } }
      : { 'google.delivered_priority': 'high', from: '10', collapse_key: 'app' };
    const action = { actionId: 'tap', notification: { id: '1', data: { ...more, ...data } } };
    return this.tell('PushNotifications.pushNotificationActionPerformed', action, true);
  }

  /** Taps a notice that the app itself has shown. */
  async tapNotice(notification: Notice): Promise<void> {
    this.notices = this.notices.filter(({ id }) => id !== notification.id);
    const action = { actionId: 'tap', notification };
    await this.tell('LocalNotifications.localNotificationActionPerformed', action, true);
  }

  private hears = (event: string): boolean => this.listeners.some((one) => one.event === event);

  async pressBack(): Promise<void> {
    // Ionic listens to the key only once the page is idle. On a busy machine the customer has to press it again
    for (let tries = 0; tries < 100; tries++) {
      if (this.hears('App.backButton')) {
        if (await this.pressesBack()) return;
      } else if (tries === 20) {
        await this.page.goBack();
        return;
      }
      await this.page.waitForTimeout(100);
    }
    throw new Error('The app does not listen to the back key.');
  }

  /** Tells the app of the back key. Returns whether Ionic has heard it. */
  private async pressesBack(): Promise<boolean> {
    await this.tell('App.backButton', { canGoBack: true }, true);
    return this.page.evaluate(() => {
      let isHeard = false;
      const hear = () => (isHeard = true);
      document.addEventListener('ionBackButton', hear);
      (globalThis as unknown as Web).Capacitor.triggerEvent('backbutton', 'document');
      document.removeEventListener('ionBackButton', hear);
      return isHeard;
    });
  }

  /** Sends an event to the app. With `isKept` it waits for the first listener. */
  private async tell(event: string, data?: object, isKept = false): Promise<void> {
    const listeners = this.listeners.filter((one) => one.event === event);
    if (!listeners.length && isKept && data) this.kept.push([event, data]);
    for (const one of listeners) await this.answer(one, { data, save: true });
  }

  private async hear(call: Call): Promise<void> {
    const { pluginId, methodName, options } = call;
    const event = `${pluginId}.${String(options?.['eventName'])}`;
    if (methodName === 'start') this.listeners = [];
    else if (methodName === 'addListener') {
      this.listeners.push({ ...call, event });
      const kept = this.kept.filter(([key]) => key === event);
      this.kept = this.kept.filter(([key]) => key !== event);
      for (const [, data] of kept) await this.tell(event, data);
    } else if (methodName === 'removeListener')
      this.listeners = this.listeners.filter((one) => one.callbackId !== options['callbackId']);
    else {
      const name = `${pluginId}.${methodName}`;
      this.calls.push(name);
      try {
        await this.answer(call, { data: await this.do(name, options) });
      } catch (error) {
        const { message, cause: code } = error as Error;
        await this.answer(call, { error: { message, code } });
      }
    }
  }

  private async answer(
    { callbackId, pluginId, methodName }: Call,
    { save = false, ...result }: { data?: unknown; error?: unknown; save?: boolean },
  ): Promise<void> {
    const reply = { save, callbackId, pluginId, methodName, success: !result.error, ...result };
    await this.page
      .evaluate((data) => {
        const { androidBridge, Capacitor } = globalThis as unknown as Web;
        if (androidBridge) androidBridge.onmessage!(new MessageEvent('message', { data }));
        else Capacitor.fromNative(JSON.parse(data));
      }, JSON.stringify(reply))
      .catch(() => undefined); // the page that has asked is gone
  }

  /** Does what a plugin's method does, and returns its answer. */
  private async do(name: string, options: Record<string, unknown>): Promise<unknown> {
    const text = (key: string) => options[key] as string;
    switch (name) {
      case 'App.getInfo': {
        const version = this.isIphone ? shared.versionAppIos : shared.versionAppAndroid;
        return { name: 'Mi Zelkoran', id: 'x', build: '1', version };
      }
      case 'Network.getStatus':
        return this.status();
      case 'Share.canShare':
        return { value: true };
      case 'PushNotifications.requestPermissions':
        return { receive: this.allowsNotices ? 'granted' : 'denied' };
      case 'PushNotifications.register':
        void this.tell('PushNotifications.registration', { value: 'token-of-this-phone' }, true);
        return undefined;
      case 'CapacitorCookies.clearAllCookies':
        // the cookie by which the local back end knows this journey stays
        await this.page.context().clearCookies({ name: /^(?!journey$)/ });
        return undefined;
      case 'PushNotifications.unregister':
      case 'Traces.remove':
        return undefined;
      case 'PushNotifications.removeAllDeliveredNotifications':
      case 'LocalNotifications.removeAllDeliveredNotifications':
        this.notices = [];
        return undefined;
      case 'LocalNotifications.schedule': {
        const notices = options['notifications'] as Notice[];
        if (!this.allowsNotices) throw new Error('Notifications are not enabled on this device.');
        if (notices.some(({ isExactNotification = true }) => isExactNotification)) {
          this.shown.push('the settings for alarms');
          await this.pause();
        }
        this.notices.push(...notices);
        return { notifications: notices.map(({ id }) => ({ id })) };
      }
      case 'Filesystem.writeFile': {
        const folder = (this.isIphone ? IPHONE_FOLDERS : ANDROID_FOLDERS)[text('directory')];
        if (!folder) throw new Error(`no folder ${text('directory')}`);
        const path = folder + text('path');
        this.files.set(path, Buffer.from(text('data'), 'base64'));
        return { uri: `file://${encodeURI(path)}` };
      }
      case 'FileViewer.openDocumentFromLocalPath': {
        const given = text('path').replace('file://', '');
        const path = this.isIphone ? decodeURI(given) : given;
        if (!this.files.has(path))
          throw new Error('The file you are trying to open does not exist.');
        this.shown.push(basename(path));
        return undefined;
      }
      case 'Share.share':
        this.shown.push(`share ${JSON.stringify(options)}`);
        return { activityType: '' };
      case 'Browser.open': {
        const above = await this.page.context().newPage();
        void above.goto(text('url')).catch(() => undefined); // the page may be closed by then
        return undefined;
      }
      case 'App.exitApp':
        if (this.isIphone) throw unimplemented();
        return undefined;
      case 'Console.log':
      case 'Haptics.vibrate':
      case 'SplashScreen.hide':
      case 'StatusBar.setBackgroundColor':
      case 'StatusBar.setStyle':
        return undefined;
      case 'Keyboard.getResizeMode':
        if (this.isIphone) return { mode: 'native' };
        throw unimplemented();
      default:
        throw new Error(`${name}: no journey has needed it yet`);
    }
  }
}

const phones = new WeakMap<Page, Phone>();

/** The phone on which the page runs. */
export const phoneOf = (page: Page): Phone => phones.get(page)!;
