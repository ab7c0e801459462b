import { expect, type Page } from '@playwright/test';

interface WindowAbove {
  opened: { url: string; closeCaption?: string; hidden?: boolean }[];
  tell?: (event: object) => void;
}

/**
 * Replaces the window in which an installed app shows some web pages. The window tells the app what happens in it.
 */
export async function windowAbove(page: Page, phone: 'android' | 'ios') {
  await page.addInitScript((kind) => {
    sessionStorage.setItem('phone', kind);
    const above: WindowAbove = { opened: [] };
    const EmbeddedBrowser = {
      addListener: (_: string, hear: WindowAbove['tell']) => {
        above.tell = hear;
        return Promise.resolve({ remove: () => undefined });
      },
      open: (page: WindowAbove['opened'][0]) => Promise.resolve(above.opened.push({ ...page })),
      show: () => Promise.resolve((above.opened.at(-1)!.hidden = false)),
      // scripts that look for something in the page always find it
      run: () => Promise.resolve({ value: true }),
      insertStyles: () => Promise.resolve(),
      close: () => Promise.resolve((above.tell = undefined)),
    };
    Object.assign(globalThis, { above, pluginDoubles: { EmbeddedBrowser } });
  }, phone);
  const above = () =>
    page.evaluate(() => {
      const { opened, tell } = (globalThis as unknown as { above: WindowAbove }).above;
      return { page: opened.at(-1), isOpen: !!tell };
    });
  return {
    /** Options with which the last window was opened. */
    page: async () => (await above()).page,
    /** Parameters that the app has added to the page's address. */
    given: async () => [...new URL((await above()).page!.url).searchParams].slice(1),
    tell: (event: object) =>
      page.evaluate(
        (told) => (globalThis as unknown as { above: WindowAbove }).above.tell?.(told),
        event,
      ),
    isOpen: (state: boolean) =>
      expect.poll(async () => (await above()).isOpen, { message: 'window' }).toBe(state),
  };
}
