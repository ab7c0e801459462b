/** The address once its picture has loaded; `fallback` when it cannot be had. */
export function preloadImage<T>(address: string, fallback: T): Promise<string | T> {
  return new Promise((resolve) => {
    const image = new Image();
    image.onload = () => resolve(address);
    image.onerror = () => resolve(fallback);
    image.src = address;
  });
}
