import { firstValueFrom, of } from 'rxjs';
import { recordReply } from './record-reply';

it.each([
  { what: 'what is missing', came: { a: null, list: [null, { b: null }] }, is: { list: [{}] } },
  {
    what: 'what goes back',
    came: { list: [{ bill: { day: null, due: '1' } }], bill: null },
    is: { list: [{ bill: { day: null, due: '1' } }], bill: null },
  },
  {
    what: 'numbers',
    came: {
      due: '0',
      more: [{ due: ' 12.5 ' }, { due: 3 }, { due: '' }, { due: 'no' }, { of: '1' }],
    },
    is: { due: 0, more: [{ due: 12.5 }, { due: 3 }, { due: '' }, { due: 'no' }, { of: '1' }] },
  },
])('a reply is brought into shape: $what', async ({ came, is }) => {
  const reply$ = of<unknown>(came).pipe(recordReply({ asIs: ['bill'], numbers: ['due'] }));
  expect(await firstValueFrom(reply$)).toEqual(is);
});
