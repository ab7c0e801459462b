/** Loads pictures ahead that show when the network is gone. */
export function keepPictures(...addresses: readonly (string | undefined)[]): void {
  for (const address of addresses) if (address) new Image().src = address;
}

/** Returns the address once its picture has loaded, or `fallback` when that fails. */
export function preloadImage<T>(address: string, fallback: T): Promise<string | T> {
  return new Promise((resolve) => {
    const image = new Image();
    image.onload = () => resolve(address);
    image.onerror = () => resolve(fallback);
    image.src = address;
  });
}
