import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, NEVER, Observable, of, throwError } from 'rxjs';
import { NetworkStatus } from '../platform/network';
import { Phone } from '../platform/phone';
import { afterReturn } from './after-return';
import { PagesInView } from './in-view';

let reply$: Observable<unknown>;
let asked = 0;

@Component({ template: '' })
class Page {
  constructor() {
    afterReturn(() => defer(() => (asked++, reply$)));
  }
}

const failure$ = throwError(() => new Error('no answer'));

it.each([
  { case: 'once', steps: 'away back', count: 1 },
  { case: 'not for a change of the network', steps: 'away back off on', count: 1 },
  { case: 'after each return', steps: 'away back away back', count: 2 },
  { case: 'when the network comes later', steps: 'off away back on off on', count: 1 },
  { case: 'not while another page is on top', steps: 'cover away back', count: 0 },
  { case: 'when that page has closed', steps: 'cover away back uncover cover uncover', count: 1 },
  { case: 'once more, if it fails', steps: 'away back wait off on', reply: failure$, count: 2 },
  { case: 'not without a network', steps: 'away back off wait', reply: failure$, count: 1 },
  { case: 'again, if the network was lost', steps: 'away back off on', reply: NEVER, count: 2 },
])('asks after a return from another app: $case', async ({ steps, reply = of(1), count }) => {
  [asked, reply$] = [0, reply];
  TestBed.inject(PagesInView);
  const { isAwake } = TestBed.inject(Phone);
  TestBed.inject(NetworkStatus);
  const fixture = TestBed.createComponent(Page);
  const show = (event: string) =>
    (fixture.nativeElement as Element).dispatchEvent(new Event(event));
  const actions: Record<string, () => unknown> = {
    away: () => isAwake.next(false),
    back: () => isAwake.next(true),
    off: () => window.dispatchEvent(new Event('offline')),
    on: () => window.dispatchEvent(new Event('online')),
    cover: () => show('ionViewWillLeave'),
    uncover: () => show('ionViewWillEnter'),
    wait: () => vi.advanceTimersByTime(1000),
  };
  actions['uncover']();
  await fixture.whenStable();
  expect(asked).toBe(0);
  vi.useFakeTimers();
  for (const step of steps.split(' ')) actions[step]();
  vi.useRealTimers();
  expect(asked).toBe(count);
});
