import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium as browsers } from '@playwright/test';
import { productOf } from '../../backend/offers.ts';
import config from '../../playwright.config.ts';
import { chromium, installChromium } from '../../tools/chromium.ts';
import { localApp } from '../../tools/local-app.ts';
import { ERRANDS } from './errands.ts';
import { listEnds, noteOffers, taps } from './offers.ts';
import { RULES } from './rules.ts';
import { nextStep, signingIn } from './steps.ts';
import { Walk } from './walk.ts';

// npm run wander: customers who use the app by chance, several side by side.
//   --minutes 60 --workers 8 --as carmen
//   --seed 4711      the same walk again: each step, and a picture of its end in ./look. A finding leaves a file there,
//                    from which the walk knows what earlier customers had tapped
//   --calm           nothing fails, so no page may tell of a failure; repeat it with --seed, too
// With APP=dist/e2e/browser before the command, the last build is used again.
const { values } = parseArgs({
  options: {
    seed: { type: 'string' },
    calm: { type: 'boolean', default: false },
    steps: { type: 'string', default: '40' },
    as: { type: 'string' },
    minutes: { type: 'string', default: '10' },
    workers: { type: 'string', default: '4' },
  },
});
const isReplay = !!values.seed;
const tapsBefore = (seed: number | string) => `look/wander-${seed}.json`;

mkdirSync('look', { recursive: true });
await installChromium();
process.env['APP'] = localApp();
if (!isReplay) console.error = () => undefined; // hides the back end's messages about refused requests
await import('../../backend/start.ts');

let steps = 0;
/** Number of changes that the back end has made, by operation. */
const taken = new Map<string, number>();
/** Number of findings, by rule and words. */
const findings = new Map<string, number>();
const count = (map: Map<string, number>, key: string) => map.set(key, (map.get(key) ?? 0) + 1);
const over = performance.now() + Number(values.minutes) * 60_000;
const goesOn = () => isReplay || performance.now() < over;

function tell(walk: Walk, words: string): void {
  steps++;
  for (const { operation } of walk.deeds) count(taken, operation);
  if (!isReplay) return;
  const { path, isAbove, headings } = walk.now;
  console.log(`${walk.trail.length}. ${words}`);
  for (const { operation, changes } of walk.deeds) console.log(`     ${operation}: ${changes[0]}`);
  console.log(`     ${path}${isAbove ? ' (above)' : ''}: ${headings.join(' / ')}`);
}

/** First rule that the walk breaks after its last step, and what is wrong. */
async function fault(walk: Walk): Promise<[rule: string, what: string] | undefined> {
  for (const [name, rule] of Object.entries(RULES)) {
    const what = await rule(walk);
    if (what) return [name, what];
  }
  return undefined;
}

/** Walks with one customer, until the first finding or the last step. */
async function walkOnce(walk: Walk, seed: number): Promise<void> {
  const { trail } = walk;
  let found: [rule: string, what: string] | undefined;
  try {
    await walk.start(walk.isCalm || seed % 8 > 0);
    while (trail.length < Number(values.steps) && !found && goesOn()) {
      const { length } = trail;
      await walk.step(() => nextStep(walk)(walk));
      if (trail.length === length) continue; // the step was not possible here
      noteOffers(walk);
      found = await fault(walk);
    }
  } catch (error) {
    found = ['the walker itself', String(error).split('\n').slice(0, 3).join(' ')];
  }
  if (found ?? isReplay)
    await walk.page.screenshot({ path: `look/wander-${seed}.png` }).catch(() => undefined);
  const { kind } = walk;
  await walk.end();
  if (!found) return;
  if (!isReplay) writeFileSync(tapsBefore(seed), JSON.stringify(walk.tappedBefore));
  const [rule, what] = found;
  const about = `${rule}: ${what.replace(/\d+/g, '#').slice(0, 80)}`;
  count(findings, about);
  if (findings.get(about)! > 1) return;
  // the last steps, and all planned failures before them
  const last = trail.filter((words, i) => i >= trail.length - 12 || words.startsWith('('));
  const also = (walk.also && ` with all of ${walk.also}`) + (walk.isFull ? ', phone full' : '');
  console.log(
    `\n${rule}, seed ${seed}, step ${trail.length}, ${walk.who}${also} (${kind}): ${what}`,
  );
  console.log(`  ${last.join(' > ')}`);
}

/** Most customers are made by chance; the others have what only journeys need, and errands of their own. */
function whoWalks(seed: number): string {
  if (seed % 4 < (values.calm ? 3 : 1)) return String(seed);
  return seed % 8 === 7
    ? signingIn[seed % signingIn.length]
    : ERRANDS[seed % ERRANDS.length].customer;
}

async function wander(first: number): Promise<void> {
  // named again, because the settings were read before Chromium was installed
  const browser = await browsers.launch({
    ...config.use!.launchOptions,
    executablePath: chromium(),
  });
  for (let seed = first; goesOn(); seed++) {
    const walk = new Walk(browser, values.as ?? whoWalks(seed), seed, tell);
    walk.isCalm = values.calm;
    walk.isByNumber = seed % 9 === 0 && !!productOf(walk.customer, walk.customer.phone);
    walk.isFull = !walk.isCalm && seed % 11 === 0;
    // gives the customer the products of another one, too: a mixture that no journey has
    if (seed % 5 === 0) walk.takeOver(ERRANDS[(seed * 7) % ERRANDS.length].customer);
    await walkOnce(walk, seed);
    if (isReplay) break;
  }
  await browser.close();
}

if (isReplay && existsSync(tapsBefore(values.seed!)))
  for (const [offer, times] of JSON.parse(readFileSync(tapsBefore(values.seed!), 'utf8')) as [
    string,
    number,
  ][])
    taps.set(offer, times);
const first = Number(values.seed ?? Date.now() % 1_000_000);
const workers = isReplay ? 1 : Number(values.workers);
await Promise.all(Array.from({ length: workers }, (_, i) => wander(first + i * 100_000)));

const list = (map: Map<string, number>) =>
  [...map].map(([key, times]) => `\n${String(times).padStart(5)} ${key}`).join('');
if (!isReplay) listEnds('look/ends.txt');
console.log(`\n${steps} steps; taken by the back end:${list(taken)}`);
console.log(`\n${findings.size} findings${list(findings)}`);
process.exit(findings.size ? 1 : 0);
