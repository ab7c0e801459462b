/** A part of a page as a picture, for whoever wants to keep it: a JPEG as a data URL. */
export async function pictureOf(element: HTMLElement): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  const backgroundColor = getComputedStyle(element).getPropertyValue('--ion-background-color');
  return toJpeg(element, { backgroundColor: backgroundColor || 'white', pixelRatio: 2 });
}
