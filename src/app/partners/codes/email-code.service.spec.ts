import { HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { EmailCodeLimiter } from '../../core/email-code-limiter';
import { benefitCodes, CodeFlow, STREAMING_CODES } from './code-flow';
import { EmailCodeService } from './email-code.service';
import { TokenRequestsService } from './token-requests.service';

const BENEFIT = benefitCodes('397585');
const ANA = 'ana@example.com';
const MINUTE = 60_000;

/** Starts the code service with a back end whose right code is 1234. */
function start() {
  const generateToken = vi.fn((): unknown => of(new HttpResponse({ body: {} })));
  const validateToken = (code: string) =>
    of(new HttpResponse({ body: { resultCode: code === '1234' ? 0 : '1' } }));
  const requests = { generateToken, validateToken };
  TestBed.configureTestingModule({
    providers: [{ provide: TokenRequestsService, useValue: requests }],
  });
  const service = TestBed.inject(EmailCodeService);
  return {
    generateToken,
    limiter: TestBed.inject(EmailCodeLimiter),
    ask: (flow: CodeFlow, email = ANA) => firstValueFrom(service.ask(flow, email)),
    check: (flow: CodeFlow, code: string) => firstValueFrom(service.check(flow, code)),
  };
}

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: new Date(2026, 4, 4, 23, 50) }); // the block lasts past midnight
});
afterEach(() => vi.useRealTimers());

it.each([BENEFIT, STREAMING_CODES])(
  'the fifth wrong code closes the flow of $blockToken for 15 minutes, and no other',
  async (flow) => {
    const { limiter, check } = start();
    const other = flow === BENEFIT ? STREAMING_CODES : BENEFIT;
    for (const outcome of ['wrong', 'wrong', 'wrong', 'wrong', 'blocked'])
      expect(await check(flow, '9999')).toBe(outcome);
    expect([limiter.isBlocked(flow), limiter.isBlocked(other)]).toEqual([true, false]);
    expect(limiter.minutesLeft(flow)).toBe(15);
    vi.advanceTimersByTime(1000);
    expect(limiter.minutesLeft(flow)).toBe(14);
    vi.advanceTimersByTime(15 * MINUTE);
    expect(limiter.isBlocked(flow)).toBe(false);
    expect(limiter.chancesLeft(flow.blockToken)).toBe(5);
  },
);

it.each([BENEFIT, STREAMING_CODES])(
  'a right code for $blockToken gives all attempts back, and the next one can be sent at once',
  async (flow) => {
    const { limiter, ask, check } = start();
    await ask(flow);
    await check(flow, '9999');
    expect(limiter.chancesLeft(flow.blockToken)).toBe(4);
    expect(await ask(flow)).toBe('waiting');
    expect(await check(flow, '1234')).toBe('right');
    expect(limiter.chancesLeft(flow.blockToken)).toBe(5);
    vi.advanceTimersByTime(1000); // until then the first code counts as just sent
    expect(await ask(flow)).toBe('sent');
  },
);

it('only a second code to the same address has to wait, and a failed request does not count', async () => {
  const { generateToken, limiter, ask } = start();
  generateToken.mockReturnValueOnce(throwError(() => new Error('500')));
  await expect(ask(STREAMING_CODES)).rejects.toThrow('500');
  expect(limiter.chancesLeft(STREAMING_CODES.blockEmail)).toBe(5);

  expect(await ask(STREAMING_CODES)).toBe('sent');
  vi.advanceTimersByTime(100_000);
  expect(limiter.secondsToWait(STREAMING_CODES, ANA)).toBe(80);
  expect(await ask(STREAMING_CODES)).toBe('waiting');
  expect(await ask(STREAMING_CODES, 'eva@example.com')).toBe('sent');
  expect(await ask(STREAMING_CODES)).toBe('sent');
  expect(limiter.chancesLeft(STREAMING_CODES.blockEmail)).toBe(2);

  vi.advanceTimersByTime(25 * 60 * MINUTE);
  expect(await ask(STREAMING_CODES)).toBe('sent');
  expect(limiter.chancesLeft(STREAMING_CODES.blockEmail)).toBe(4);
});

it('a code is for one line: the next line gets its own at once', async () => {
  const { generateToken, ask } = start();
  for (const line of ['15210001', '15210002']) expect(await ask({ ...BENEFIT, line })).toBe('sent');
  expect(await ask({ ...BENEFIT, line: '15210002' })).toBe('waiting');
  expect(generateToken).toHaveBeenCalledTimes(2);
});

it('the sixth code closes the flow, and every further try starts the 15 minutes again', async () => {
  const { generateToken, limiter, ask } = start();
  for (let sent = 0; sent < 5; sent++) {
    expect(await ask(BENEFIT)).toBe('sent');
    vi.advanceTimersByTime(3 * MINUTE);
  }
  expect(await ask(BENEFIT)).toBe('blocked');
  vi.advanceTimersByTime(10 * MINUTE);
  expect(await ask(BENEFIT)).toBe('blocked');
  expect(limiter.minutesLeft(BENEFIT)).toBe(15);
  expect(generateToken).toHaveBeenCalledTimes(5);
});

it('reads the times that an older version of the app has stored', async () => {
  const { limiter, ask } = start();
  localStorage.setItem('timeLeftZunfoEmail', '{"time":"2026-05-04 23:52:00"}');
  localStorage.setItem('blockZunfoEmailTime', '{"block":false,"time":"2026-05-04 23:49:00"}');
  expect(limiter.secondsToWait(STREAMING_CODES, ANA)).toBe(120);
  expect(await ask(STREAMING_CODES)).toBe('waiting');
});
