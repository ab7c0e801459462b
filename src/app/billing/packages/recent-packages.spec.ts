import { RecentPackages } from './recent-packages';

/** Each letter is an allowance; "-" stands for a line without packages, "?" for balances that cannot be loaded. */
const lineWith = (names: string) => ({
  balances: [...names.replace('-', '')].map((name) => ({
    group: 'Paquete',
    name,
    category: '',
    maxValue: 1024,
  })),
});

/**
 * Package A brings the allowance A, package B brings B and b. A "lost" order got no answer. "line" says what the line
 * has from then on, "seen" that the home has shown it, too. At first it has x.
 */
it.each<[history: string, now: string, hasArrived: boolean | 'maybe']>([
  ['lost A', 'x', false],
  ['lost A', 'xA', true],
  ['lost A', 'A', true], // x has run out
  ['lost A, seen x', 'xA', true],
  ['lost A, seen xA', 'xA', false], // the customer wants one more
  ['line A, lost A, seen -', 'A', true], // the old one had run out
  ['lost A, lost A', 'xA', true],
  ['lost A, refused B', 'xA', true],
  ['lost A, bought B', 'xBb', 'maybe'],
  ['lost A, lost B', 'xBb', 'maybe'],
  ['lost A, lost B, seen xBb', 'xBb', false],
  ['bought B, line xBb, lost A', 'xBb', false],
  ['bought B, line xBb, lost A', 'xBbA', true],
  ['bought B, lost A', 'xBb', 'maybe'], // the balances show B late
  ['bought C, bought B, seen xC, lost A', 'xCBb', 'maybe'],
  ['line ?, lost A, seen x', 'x', false],
  ['line ?, lost A, seen x', 'xA', true],
])('after "%s", a line with %s has the lost A: %s', (history, now, hasArrived) => {
  const recent = new RecentPackages();
  let line = 'x';
  for (const step of history.split(', ')) {
    const [what, names = ''] = step.split(' ');
    if (what === 'line' || what === 'seen') line = names;
    else recent.noteOrder(names, line === '?' ? null : lineWith(line));
    if (what === 'seen') recent.noteSeen(lineWith(line));
    if (what === 'bought' || what === 'refused') recent.noteEnd(names, what === 'bought');
  }
  expect(recent.hasArrived('A', lineWith(now))).toBe(hasArrived);
});
