import { inject, Injectable, signal } from '@angular/core';
import { Observable, takeUntil, tap, timer } from 'rxjs';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { SendingService } from '../../core/sending.service';
import { SessionEvents } from '../../core/session/session-events';
import { PrepaidBonusNames } from '../bonus-names';
import { BonoItem } from '../bonus-records';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { BonusRedemptionService, RedemptionOutcome } from '../bonus-redemption.service';
import { RoulettePrize, stopFor } from './roulette-prize-angles';

/** Milliseconds until the prize is announced: the wheel turns for ten seconds, and rests for a moment. */
const SUSPENSE = 13_500;

const { gameRoulette } = PrepaidBonusNames;

/** Request that asks whether the line has won something in a game of the club. */
export const gameRequest = (publicId: string, marketingCampaingId: string) => ({
  publicId,
  billingMethod: 'prepaid',
  debtStatus: false,
  productType: 'mobile',
  marketingCampaingId,
});

/** Turn of the wheel that a line has, from the offer to the prize. */
export interface RouletteTurn {
  bonus: BonoItem;
  step: 'ready' | 'turning' | 'failed';
  /** Degrees at which the wheel stops. */
  angle?: number;
}

/** Claims prizes. A claim goes on when the customer leaves the roulette, and shows the prize on any page. */
@Injectable({ providedIn: 'root' })
export class RouletteTurnsService {
  private readonly modals = inject(ModalOpenerService);
  private readonly redemption = inject(BonusRedemptionService);
  private readonly sending = inject(SendingService);
  private readonly session = inject(SessionEvents);
  private readonly turns = signal<Readonly<Record<string, RouletteTurn | null>>>({});

  constructor() {
    this.session.ended$.subscribe(() => this.turns.set({}));
  }

  of(line: string): RouletteTurn | null {
    return this.turns()[line] ?? null;
  }

  set(line: string, turn: RouletteTurn | null): void {
    this.turns.update((turns) => ({ ...turns, [line]: turn }));
  }

  claim(line: string, bonus: BonoItem): Observable<RedemptionOutcome> {
    const who = { email: '', additionalData: null };
    const redeem = () => this.redemption.redeem(bonus, gameRequest(line, gameRoulette), who);
    const fail = () => this.set(line, { bonus, step: 'failed' });
    return this.sending.run(redeem, { opacity: SEE_THROUGH }).pipe(
      tap({
        next: (outcome) => (outcome === 'redeemed' ? this.spin(line, bonus) : fail()),
        error: fail,
      }),
    );
  }

  private spin(line: string, bonus: BonoItem): void {
    const { angle, prize } = stopFor(bonus);
    this.set(line, { bonus, step: 'turning', angle });
    timer(SUSPENSE)
      .pipe(takeUntil(this.session.ended$))
      .subscribe(() => {
        this.set(line, null);
        void this.announce(prize);
      });
  }

  private async announce(prize: RoulettePrize): Promise<void> {
    const { RoulettePrizeComponent } = await import('./roulette-prize.component');
    const options = { cssClass: 'mz-sheet' };
    const result = `Tu premio: ${prize.prizeText} ${prize.prizeSubtext}`;
    await this.modals.open(result, RoulettePrizeComponent, { prize }, options);
  }
}
