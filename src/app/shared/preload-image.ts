/**
 * Has pictures at hand that will show when the network is gone: a browser could not fetch them by then.
 */
export function keepPictures(...addresses: readonly (string | undefined)[]): void {
  for (const address of addresses) if (address) new Image().src = address;
}

/** The address once its picture has loaded; `fallback` when it cannot be had. */
export function preloadImage<T>(address: string, fallback: T): Promise<string | T> {
  return new Promise((resolve) => {
    const image = new Image();
    image.onload = () => resolve(address);
    image.onerror = () => resolve(fallback);
    image.src = address;
  });
}
