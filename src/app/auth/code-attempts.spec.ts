import { codeInMessage, countFailedCode, failedCodes } from './code-attempts';

const at = (time: string) => new Date(`2024-01-05T${time}`).getTime();

describe('failed codes', () => {
  beforeEach(() => vi.useFakeTimers({ now: at('10:00:50') }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['none yet', null, 0, 1],
    ['before the limit', 3, 3, 4],
    ['the fifth locks until a full minute', 4, 4, at('10:15:00')],
    ['a running lock stays as it is', at('10:01:00'), 5, at('10:01:00')],
    ['after a lock the count starts again', at('10:00:00'), 0, 1],
  ])('%s', (_, stored, count, next) => {
    expect(failedCodes(stored)).toBe(count);
    expect(countFailedCode(stored)).toBe(next);
  });
});

it.each([
  ['Mi Zelkoran: tu código es 5678, no lo compartas', undefined],
  ['Mi Zelkoran: tu código 5678, no lo compartas', '5678'],
  ['Mi Zelkoran, codigo: 5678 para ingresar', '5678'],
  ['Mi Zelkoran. Ingresa el codigo que pediste. Tu código: 1234', '1234'],
  ['Mi Zelkoran codigo:1234', undefined],
  ['Otro banco: código 5678', undefined],
])('reads the code of "%s"', (text, code) => {
  expect(codeInMessage(text)).toBe(code);
});
