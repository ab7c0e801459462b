import { inject, Injectable } from '@angular/core';
import { AsyncSubject, Observable, takeUntil, tap, timer } from 'rxjs';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { SessionEvents } from '../../core/session/session-events';
import { RoulettePrize } from './roulette-prize-angles';

/** The wheel turns for ten seconds, and rests for a moment. */
const SUSPENSE = 13_500;

/** Says what was won, also to whoever has left the wheel meanwhile. */
@Injectable({ providedIn: 'root' })
export class PrizeAnnouncementService {
  private readonly modals = inject(ModalOpenerService);
  private readonly session = inject(SessionEvents);

  /** Emits when the prize shows. */
  announce(prize: RoulettePrize): Observable<unknown> {
    const shown = new AsyncSubject<unknown>();
    timer(SUSPENSE)
      .pipe(
        takeUntil(this.session.ended$),
        tap(() => void this.open(prize)),
      )
      .subscribe(shown);
    return shown;
  }

  private async open(prize: RoulettePrize): Promise<void> {
    const { RoulettePrizeComponent } = await import('./roulette-prize.component');
    const options = { cssClass: 'mz-sheet' };
    await this.modals.open('Tu premio', RoulettePrizeComponent, { prize }, options);
  }
}
