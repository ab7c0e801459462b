import type { CompatData, SimpleSupportStatement } from '@mdn/browser-compat-data';
import { globSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename } from 'node:path';

const list = readFileSync(new URL('../.browserslistrc', import.meta.url), 'utf8');
const least = (browser: string) => new RegExp(`^${browser} >= ([\\d.]+)$`, 'm').exec(list)![1];

/** Oldest version of iOS that the app supports, such as "16.4". */
export const oldestIos = least('iOS');
/** Oldest version of Android's web view that the app supports, whatever the age of the phone. */
export const leastWebView = Number(least('Chrome'));

type Support = Partial<Record<string, SimpleSupportStatement | SimpleSupportStatement[]>>;

const number = (version: string) => {
  const [whole, part = 0] = version.replace('≤', '').split('.').map(Number);
  return whole + part / 100;
};

/**
 * True when newer phones have a feature, but not the oldest ones. Features that no phone has do not count: the
 * app checks for them before it uses them.
 */
function isTooNew(support: Support = {}): boolean {
  const oldest = { safari_ios: oldestIos, webview_android: String(leastWebView) };
  return Object.entries(oldest).some(([browser, version]) => {
    const since = [support[browser] ?? []]
      .flat()
      .filter(({ flags, prefix, alternative_name }) => !flags && !prefix && !alternative_name)
      .map(({ version_added }) => number(String(version_added)))
      .filter((one) => !isNaN(one));
    return since.length > 0 && Math.min(...since) > number(version);
  });
}

/** Features that the scripts of a build use although the oldest phones lack them: "URL.canParse in main.js". */
export function lackingIn(folder: string): string[] {
  const { api, javascript } = createRequire(import.meta.url)(
    '@mdn/browser-compat-data',
  ) as CompatData;
  return globSync(`${folder}/**/*.{js,mjs}`).flatMap((file) => {
    const script = readFileSync(file, 'utf8');
    if (script.includes('__core-js_shared__')) return []; // has its own replacement for them
    const used = script.matchAll(/\b(?:new ([A-Z]\w+)|([A-Z]\w+)\.([a-z]\w+))\b/g);
    return [...new Map([...used].map((found) => [found[0], found])).values()]
      .filter(([, made, owner, member]) => {
        const known = api[made ?? owner] ?? javascript['builtins']?.[made ?? owner];
        const what = made ? known : (known?.[`${member}_static`] ?? known?.[member]);
        return isTooNew(what?.__compat?.support);
      })
      .map(([name]) => `${name} in ${basename(file)}`);
  });
}
