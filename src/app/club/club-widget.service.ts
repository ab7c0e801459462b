import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { recordReply } from '../core/api/record-reply';
import { HostedPageService } from '../core/links/hosted-page.service';
import { BonusRequestsService } from './bonus-requests.service';

/** Opens the games of the club, which are a web page, and notes whether the games or the roulette have failed. */
@Injectable({ providedIn: 'root' })
export class ClubWidgetService {
  private readonly requests = inject(BonusRequestsService);
  private readonly hostedPage = inject(HostedPageService);
  /** True when the games could not be loaded, false when it was the roulette. */
  private widgetZelkoranClub = false;

  onGetValueWidgetZelkoranClub(): boolean {
    return this.widgetZelkoranClub;
  }

  onUpdateWidgetZelkoranClub(isAboutGames: boolean): void {
    this.widgetZelkoranClub = isAboutGames;
  }

  /** Asks for the page on which a line plays. It fails without an address. */
  getUrlGames(phone: string): Observable<string> {
    return this.requests
      .getUrlGamification<{ url?: string } | null>({ phone, searchBy: 'gamification' })
      .pipe(
        recordReply(),
        map((reply) => {
          if (!reply?.url) throw new Error('Gamification: no address');
          return reply.url;
        }),
      );
  }

  /** Opens the games in place of the page that shows. */
  openGames(url: string): Promise<void> {
    const page = { title: 'Beneficios', url };
    return this.hostedPage.open('/extranet/to-play/iframe/to-play', page, true);
  }
}
