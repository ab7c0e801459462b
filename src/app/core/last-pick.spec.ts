import { BehaviorSubject, Subject } from 'rxjs';
import { whilePicked } from './last-pick';

it('a reply to an earlier pick never arrives', () => {
  const picks = new BehaviorSubject('A');
  const reply = new Subject<string>();
  const seen: string[] = [];
  reply.pipe(whilePicked(picks)).subscribe((text) => seen.push(text));
  picks.next('A'); // the same pick again
  reply.next('for A');
  picks.next('B');
  reply.next('late');
  expect(seen).toEqual(['for A']);
});
