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

/** When this window was last loaded anew. */
const KEY = 'loadedAnew';
/** Milliseconds in which the app is not loaded anew a second time: what is still missing then will not come. */
const PAUSE = 60_000;
const PATIENCE = 10_000;

interface Loaded {
  at: number;
  address: string;
  /** True when the app was loaded anew on the way to the page that says that something was sent. */
  isSent: boolean;
}

/**
 * Loads the app anew, once, at the address that was to open. It waits until whatever is being sent has ended, and never
 * leads back to the page from which it was sent.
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
 * After the app was loaded anew: says that the request was sent where its last page does not show. Some of these pages
 * need what was in memory, and lead elsewhere without it.
 */
export async function tellWhatWasSent(injector: Injector): Promise<void> {
  const loaded = lastLoad();
  if (!loaded?.isSent) return;
  sessionStorage.setItem(KEY, JSON.stringify({ ...loaded, isSent: false }));
  await settled(injector);
  if (injector.get(Router).url !== loaded.address) await say(injector, SENT);
}

const lastLoad = () => JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as Loaded | null;

const say = async (injector: Injector, words: typeof SENT) =>
  void (await injector.get(ModalOpenerService).ask({ ...words, buttons: ['Entiendo'] }));

/** Whether the app's files can be reached. A network may lead nowhere: then the customer keeps the page that he has. */
const isReachable = () =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) }).then(
    ({ ok }) => ok,
    () => false,
  );

/** Resolves when nothing is being asked or sent any more, or after ten seconds. */
const settled = (injector: Injector) =>
  Promise.race([
    injector.get(ApplicationRef).whenStable(),
    new Promise((go) => setTimeout(go, PATIENCE)),
  ]);
