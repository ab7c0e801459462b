import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { Once } from './once';
import { SessionEvents } from './session/session-events';

const once = (...hasFailed: ConstructorParameters<typeof Once<string>>) =>
  TestBed.runInInjectionContext(() => new Once<string>(...hasFailed));

it('a second tap gets the result of the first, also just after the order was taken', () => {
  vi.useFakeTimers();
  const orders = once();
  const reply = new Subject<string>();
  const order = vi.fn(() => reply);
  const heard: string[] = [];
  const tap = () => orders.run(order, 'internet').subscribe((code) => heard.push(code));
  const page = tap();
  tap();
  page.unsubscribe(); // the customer leaves: the order goes on
  reply.next('A-1');
  reply.complete();
  tap();
  expect(heard).toEqual(['A-1', 'A-1']);
  expect(order).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  orders.run(() => of('A-2'), 'internet').subscribe((code) => heard.push(code));
  expect(heard.at(-1)).toBe('A-2');
  vi.useRealTimers();
});

it('the customer can try again at once after a failure', () => {
  const orders = once();
  const failed = vi.fn();
  orders.run(() => throwError(() => new Error('refused')), 'internet').subscribe({ error: failed });
  const heard = vi.fn();
  orders.run(() => of('A-1'), 'internet').subscribe(heard);
  expect(failed).toHaveBeenCalledTimes(1);
  expect(heard).toHaveBeenCalledWith('A-1');

  const byOutcome = once((outcome) => outcome === 'refused');
  byOutcome.run(() => of('refused'), 'internet').subscribe();
  byOutcome.run(() => of('A-2'), 'internet').subscribe(heard);
  expect(heard).toHaveBeenLastCalledWith('A-2');
});

it('an order for another line is a new order', () => {
  const orders = once();
  const heard: string[] = [];
  const order = (line: string) =>
    orders.run(() => of(`for ${line}`), line).subscribe((taken) => heard.push(taken));
  ['1', '2', '1'].forEach(order);
  expect(heard).toEqual(['for 1', 'for 2', 'for 1']);
});

it('the end of a session ends the work, and the next customer can start it again', () => {
  const orders = once();
  const reply = new Subject<string>();
  const heard = vi.fn();
  orders.run(() => reply, 'internet').subscribe(heard);
  TestBed.inject(SessionEvents).ended$.next();
  expect(reply.observed).toBe(false);
  orders.run(() => of('A-2'), 'internet').subscribe(heard);
  expect(heard).toHaveBeenCalledExactlyOnceWith('A-2');
});
