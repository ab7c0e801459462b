import { firstValueFrom, of } from 'rxjs';
import { recordReply } from './record-reply';

it.each([
  {
    case: 'null fields are left out',
    reply: { a: null, list: [null, { b: null }] },
    shaped: { list: [{}] },
  },
  {
    case: 'fields that go back to the back end stay as they are',
    reply: { list: [{ bill: { day: null, due: '1' } }], bill: null },
    shaped: { list: [{ bill: { day: null, due: '1' } }], bill: null },
  },
  {
    case: 'numbers that came as texts become numbers',
    reply: {
      due: '0',
      more: [{ due: ' 12.5 ' }, { due: 3 }, { due: '' }, { due: 'no' }, { of: '1' }],
    },
    shaped: { due: 0, more: [{ due: 12.5 }, { due: 3 }, { due: '' }, { due: 'no' }, { of: '1' }] },
  },
])('a reply is brought into shape: $case', async ({ reply, shaped }) => {
  const reply$ = of<unknown>(reply).pipe(recordReply({ asIs: ['bill'], numbers: ['due'] }));
  expect(await firstValueFrom(reply$)).toEqual(shaped);
});
