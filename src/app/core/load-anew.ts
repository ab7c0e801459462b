import { ApplicationRef, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { hasPage } from '../platform/has-page';
import { MainRoutes } from './constants/main-routes';
import { ModalOpenerService } from './modal/modal-opener.service';
import { StartUpService } from './start-up/start-up.service';

const OFFLINE = {
  header: '¡Oh no, parece qué no tienes conexión!',
  message: 'Asegúrate de estar conectado a una red e inténtalo nuevamente',
};
const FAILED = {
  header: '¡Oh no, algo sucedió!',
  message: 'Inténtalo nuevamente en 5 minutos',
};
const SENT = {
  header: 'Tu solicitud ya fue enviada',
  message: 'No necesitas enviarla otra vez.',
};

/** Key for the last time when this window loaded the app anew. */
const KEY = 'loadedAnew';
/**
 * Milliseconds before the app may load anew a second time: code that is missing right after a new load will not come.
 */
const PAUSE = 60_000;
const PATIENCE = 10_000;

interface Loaded {
  at: number;
  address: string;
  /** True when the app was loaded anew on the way to the page that says that something was sent. */
  isSent: boolean;
}

/**
 * Loads the app anew, once, at the address that was to open. If an order or a request is under way, it first waits for
 * the end, and never leads back to the page that has sent it.
 */
export async function loadAnew(
  injector: Injector,
  address: string | undefined,
  isSending: boolean,
): Promise<void> {
  const router = injector.get(Router);
  const isSent = isSending && !/error/.test(address ?? '');
  const isThere = await isReachable();
  if (isThere && Date.now() - (lastLoad()?.at ?? 0) > PAUSE) {
    await settled(injector);
    const loaded: Loaded = { at: Date.now(), address: address ?? router.url, isSent };
    sessionStorage.setItem(KEY, JSON.stringify(loaded));
    location.replace(loaded.address);
    return new Promise(() => undefined); // never resolves: the cover stays until the app has loaded
  }
  const mayStay = !isSending && hasPage(router);
  if (!mayStay && isThere) injector.get(StartUpService).open();
  if (!mayStay && !isThere)
    await router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
  if (isSent) await say(injector, SENT);
  else if (isThere) await say(injector, FAILED);
  else if (mayStay) await say(injector, OFFLINE);
}

/**
 * After the app was loaded anew: tells the customer that the request was sent, unless the page that says so shows. Some
 * of these pages need data from memory, and lead elsewhere without them.
 */
export async function tellRequestWasSent(injector: Injector): Promise<void> {
  const loaded = lastLoad();
  if (!loaded?.isSent) return;
  sessionStorage.setItem(KEY, JSON.stringify({ ...loaded, isSent: false }));
  await settled(injector);
  if (injector.get(Router).url !== loaded.address) await say(injector, SENT);
}

const lastLoad = () => JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as Loaded | null;

const say = async (injector: Injector, words: typeof SENT) =>
  void (await injector.get(ModalOpenerService).ask({ ...words, buttons: ['Entiendo'] }));

/** Whether the app's files can be reached. With a network that leads nowhere, the present page stays. */
const isReachable = () =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) }).then(
    ({ ok }) => ok,
    () => false,
  );

/** Resolves when no request is under way any more, or after ten seconds. */
const settled = (injector: Injector) =>
  Promise.race([
    injector.get(ApplicationRef).whenStable(),
    new Promise((go) => setTimeout(go, PATIENCE)),
  ]);
