import { readFileSync } from 'node:fs';

const list = readFileSync(new URL('../.browserslistrc', import.meta.url), 'utf8');
const least = (browser: string) => new RegExp(`^${browser} >= ([\\d.]+)$`, 'm').exec(list)![1];

/** What an iPhone has to run, as "16.4": the least that its project may be built for. */
export const oldestIos = least('iOS');
/** Of Android's web view, whatever the age of the phone. */
export const leastWebView = Number(least('Chrome'));
