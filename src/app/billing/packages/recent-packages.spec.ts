import { RecentPackages } from './recent-packages';

const lineWith = (names: string) => ({
  balances: [...names].map((name) => ({ group: 'Paquete', name, category: '', maxValue: 1024 })),
});

/** Each letter is a package: "x" was there before, A is looked for. ?A was ordered, and nobody knows how it ended. */
it.each<[history: string, now: string, hasArrived: boolean | 'maybe']>([
  ['?A', 'x', false],
  ['?A', 'xA', true],
  ['?A sees:xA', 'xA', false], // whoever has seen it wants one more
  ['?A ?A', 'xA', true],
  ['?A bought:B', 'xB', false],
  ['?A bought:B', 'xBA', true],
  ['?A refused:B', 'xA', true],
  ['?A ?B', 'xB', 'maybe'],
  ['?A ?B', 'xBA', true],
  ['?A ?B sees:xB', 'xB', false],
  ['unknown ?A sees:x', 'x', false], // balances could not be loaded before
  ['unknown ?A sees:x', 'xA', true],
])('after "%s", a line with %s has the missing package: %s', (history, now, hasArrived) => {
  const recent = new RecentPackages(history.startsWith('unknown') ? null : lineWith('x'));
  for (const [, what, names = ''] of history.matchAll(/(\?|\w+:)(\w+)/g)) {
    if (what === 'sees:') recent.noteSeen(lineWith(names));
    else recent.noteOrder(names);
    if (what === 'bought:' || what === 'refused:') recent.noteEnd(names, what === 'bought:');
  }
  expect(recent.hasArrived('A', lineWith(now))).toBe(hasArrived);
});
