import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ValidationRequestsService } from '../core/restrictions/validation-requests.service';
import { PrepaidBonusNames } from './bonus-names';
import { BonusRedemptionService } from './bonus-redemption.service';
import { BonusRequestsService } from './bonus-requests.service';

const { gameRoulette } = PrepaidBonusNames;

it.each([
  ['the other gift', 'unsure', { isFirstRetried: false }],
  ['a later gift', 'redeemed', { isFirstRetried: true }],
  ['a prize of the wheel', 'redeemed', { isFirstRetried: false, campaign: gameRoulette }],
] as [string, string, { isFirstRetried: boolean; campaign?: string }][])(
  'after a gift without an answer, %s without an answer is %s',
  async (_, expected, { isFirstRetried, campaign }) => {
    vi.useFakeTimers();
    const answers = isFirstRetried ? [null, { responseCode: '0' }] : [];
    let bonoList = [{ id: 'first' }, { id: 'next' }];
    const requests = {
      serviceBonoNat: () => of({ responseCode: '0', responseData: { bonoList } }),
      serviceBonoNatCanj: () => of(answers.shift() ?? null),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: BonusRequestsService, useValue: requests },
        { provide: ValidationRequestsService, useValue: {} },
      ],
    });
    const service = TestBed.inject(BonusRedemptionService);
    const redeem = async (id: string, marketingCampaingId?: string) => {
      let end = '';
      const asked = { publicId: '987654321', marketingCampaingId };
      service.redeem({ id }, asked, { email: null, additionalData: null }).subscribe({
        next: (outcome) => (end = outcome),
        error: () => (end = 'failed'),
      });
      await vi.advanceTimersByTimeAsync(60_000); // the search for a lost redemption takes half a minute
      return end;
    };
    expect(await redeem('first')).toBe('failed');
    if (isFirstRetried) expect(await redeem('first')).toBe('redeemed');
    bonoList = []; // the next request arrives, but its answer is lost
    expect(await redeem('next', campaign)).toBe(expected);
  },
);
