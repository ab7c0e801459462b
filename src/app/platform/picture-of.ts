/** A part of a page as a JPEG in a data URL, for customers who want to keep it. */
export async function pictureOf(element: HTMLElement): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  const backgroundColor = getComputedStyle(element).getPropertyValue('--ion-background-color');
  return toJpeg(element, { backgroundColor: backgroundColor || 'white', pixelRatio: 2 });
}
