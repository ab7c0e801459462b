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

/** Session-storage key for the last reload of this window. */
const KEY = 'loadedAnew';
/** Milliseconds before a second reload: code that is still missing right after a reload will not come. */
const PAUSE = 60_000;
/** Milliseconds to wait for an answer to a check of the network, or for requests that are under way. */
const PATIENCE = 10_000;

interface Reload {
  at: number;
  address: string;
  /** True when `address` is the page that follows a sent request. */
  isSent: boolean;
}

/**
 * Reloads the app at `address`, the page that should have opened, to fetch its missing code. Before that, it waits for
 * requests that are under way. If a reload cannot help, it tells the customer so. When an order or a request was sent,
 * it also leaves the page with the form.
 */
export async function reloadAt(
  injector: Injector,
  address: string | undefined,
  isSending: boolean,
): Promise<void> {
  const router = injector.get(Router);
  const isSent = isSending && !/error/.test(address ?? '');
  const isOnline = await isReachable();
  if (isOnline && Date.now() - (lastReload()?.at ?? 0) > PAUSE) {
    await settled(injector);
    const reload: Reload = { at: Date.now(), address: address ?? router.url, isSent };
    sessionStorage.setItem(KEY, JSON.stringify(reload));
    location.replace(reload.address);
    return new Promise(() => undefined); // never resolves: the cover stays until the app has reloaded
  }
  const mayStay = !isSending && hasPage(router);
  if (!mayStay && isOnline) injector.get(StartUpService).open();
  if (!mayStay && !isOnline)
    await router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
  if (isSent) await say(injector, SENT);
  else if (isOnline) await say(injector, FAILED);
  else if (mayStay) await say(injector, OFFLINE);
}

/**
 * After a reload, tells the customer that the request was sent, unless the page with the result shows. Some of these
 * pages need data from memory, which a reload loses: another page then opens.
 */
export async function tellRequestWasSent(injector: Injector): Promise<void> {
  const reload = lastReload();
  if (!reload?.isSent) return;
  sessionStorage.setItem(KEY, JSON.stringify({ ...reload, isSent: false }));
  await settled(injector);
  if (injector.get(Router).url !== reload.address) await say(injector, SENT);
}

const lastReload = () => JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as Reload | null;

const say = async (injector: Injector, words: typeof SENT) =>
  void (await injector.get(ModalOpenerService).ask({ ...words, buttons: ['Entiendo'] }));

/** True when the app can reach its files. The phone may have a network without access to the internet. */
const isReachable = () =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) }).then(
    ({ ok }) => ok,
    () => false,
  );

/** Resolves when no request is under way any more, or after `PATIENCE`. */
const settled = (injector: Injector) =>
  Promise.race([
    injector.get(ApplicationRef).whenStable(),
    new Promise((go) => setTimeout(go, PATIENCE)),
  ]);
