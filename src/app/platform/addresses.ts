import { DefaultExport, Router, Routes } from '@angular/router';
import { firstValueFrom, isObservable } from 'rxjs';
import { hasPage } from './has-page';

const NOWHERE = 'nowhere';

/** All addresses in the route tables, and an unknown one below each. Parameters get a value without meaning. */
async function addressesOf(routes: Routes, above = ''): Promise<string[]> {
  const lists = await Promise.all(
    routes.map(async ({ path = '', children, loadChildren }) => {
      const name = path.replace('**', NOWHERE).replace(/:\w+/g, NOWHERE);
      const address = name ? `${above}/${name}` : above;
      const loading = loadChildren?.();
      const loaded = (await (isObservable(loading) ? firstValueFrom(loading) : loading)) as
        Routes | DefaultExport<Routes> | undefined;
      const below = children ?? (loaded && 'default' in loaded ? loaded.default : loaded);
      if (!below) return [address];
      return [address, `${address}/${NOWHERE}`, ...(await addressesOf(below, address))];
    }),
  );
  return [...new Set(lists.flat())];
}

/** Lets a journey open every address there is. */
export function tellAddresses(router: Router): void {
  const { config } = router;
  Object.assign(globalThis, {
    addresses: () => addressesOf(config),
    openAddress: (address: string) => router.navigateByUrl(address),
    pageShows: () => hasPage(router),
  });
}
