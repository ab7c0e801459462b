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
/** What is still missing after that will not come by itself. */
const PAUSE = 60_000;
const PATIENCE = 10_000;

interface Loaded {
  at: number;
  address: string;
  /** What the customer has sent had ended well there. */
  isSent: boolean;
}

/**
 * Loads the app anew at the address that was to open, once. What was sent goes on until it has ended, and nobody
 * finds its button again.
 */
export async function loadAnew(
  injector: Injector,
  address: string | undefined,
  isSending: boolean,
): Promise<void> {
  const router = injector.get(Router);
  const isSent = isSending && !/error/.test(address ?? '');
  const isThere = await answers();
  if (isThere && Date.now() - (last()?.at ?? 0) > PAUSE) {
    await settled(injector);
    const loaded: Loaded = { at: Date.now(), address: address ?? router.url, isSent };
    sessionStorage.setItem(KEY, JSON.stringify(loaded));
    location.replace(loaded.address);
    return new Promise(() => undefined); // covered until the new one shows
  }
  const mayStay = !isSending && hasPage(router);
  if (!mayStay && isThere) injector.get(StartUpService).open();
  if (!mayStay && !isThere)
    await router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
  if (isSent) await say(injector, SENT);
  else if (isThere) await say(injector, FAILED);
  else if (mayStay) await say(injector, OFFLINE);
}

/** Some ends know what was sent from memory alone, and lead elsewhere after a new start. */
export async function tellWhatWasSent(injector: Injector): Promise<void> {
  const loaded = last();
  if (!loaded?.isSent) return;
  sessionStorage.setItem(KEY, JSON.stringify({ ...loaded, isSent: false }));
  await settled(injector);
  if (injector.get(Router).url !== loaded.address) await say(injector, SENT);
}

const last = () => JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as Loaded | null;

const say = async (injector: Injector, words: typeof SENT) =>
  void (await injector.get(ModalOpenerService).ask({ ...words, buttons: ['Entiendo'] }));

/** A network may be there and lead nowhere: then this page is the only one that the customer has. */
const answers = () =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) }).then(
    ({ ok }) => ok,
    () => false,
  );

/** Nothing is being asked or sent any more. */
const settled = (injector: Injector) =>
  Promise.race([
    injector.get(ApplicationRef).whenStable(),
    new Promise((go) => setTimeout(go, PATIENCE)),
  ]);
