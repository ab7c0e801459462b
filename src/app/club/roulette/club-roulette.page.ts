import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  EMPTY,
  exhaustMap,
  forkJoin,
  merge,
  Observable,
  startWith,
  Subject,
  tap,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { ModalOpenerService, SHEET } from '../../core/modal/modal-opener.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { PrepaidBonusNames } from '../bonus-names';
import { BonoEligibilityResponse } from '../bonus-records';
import { BonusRequestsService } from '../bonus-requests.service';
import { ClubWidgetService } from '../club-widget.service';
import { rouletteEvents } from './roulette-events';
import { gameRequest, RouletteTurnsService } from './roulette-turns.service';

const { gameRoulette, gameGift } = PrepaidBonusNames;
const PAGE = '/intranet/zelkoran-club';
const SELF = '/club-roulette';

/** Gives a turn of the prize wheel for each top-up. The back end has chosen the prize before it turns. */
@Component({
  selector: 'app-club-roulette',
  imports: [HeaderComponent, IonButton, IonContent],
  templateUrl: './club-roulette.page.html',
  styleUrl: './club-roulette.page.scss',
  host: { class: 'ion-page' },
})
export class ClubRoulettePage {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly modals = inject(ModalOpenerService);
  private readonly requests = inject(BonusRequestsService);
  private readonly turns = inject(RouletteTurnsService);
  private readonly clubWidget = inject(ClubWidgetService);
  private readonly phone = inject(Phone);
  private readonly events = rouletteEvents();
  private readonly cover = coverBelowHeader();

  protected readonly folder = 'assets/img/zelkoran-club/ruleta/';
  /** True once it is known whether the line has a turn. */
  protected readonly isKnown = signal(false);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly line = this.product?.values?.publicId ?? '';
  protected readonly turn = computed(() => this.turns.of(this.line));
  private readonly askAgain = new Subject<void>();

  constructor() {
    whileInView(() => {
      if (!isPrepaidProduct(this.product)) return void this.show(null); // only prepaid lines top up
      // asked again when the app comes back: the customer may have topped up elsewhere
      return merge(this.askAgain, this.phone.resume)
        .pipe(
          startWith(null),
          exhaustMap(() => this.ask()),
        )
        .subscribe();
    });
  }

  protected reclaimBonus(): void {
    this.events.log('ZC_girar_click');
    const turn = this.turn();
    if (turn?.step !== 'ready') return;
    this.turns.claim(this.line, turn.bonus).subscribe({
      next: (outcome) => outcome === 'unsure' && void this.openModalErrorRuleta(true),
      error: (error: unknown) => {
        if (!isHandled(error)) void this.openModalErrorRuleta();
      },
    });
  }

  protected openModalInfo(): void {
    const event = this.turn() ? 'ZC_como_funciona_click' : 'ZC_como_funciona_desactivada_click';
    this.events.tap('zelkoran clud', `¿Cómo funciona la ruleta?${this.off()}`, event);
    void import('./roulette-info.component').then(({ RouletteInfoComponent }) =>
      this.modals.open('¿Cómo funciona la Ruleta?', RouletteInfoComponent, {}, SHEET),
    );
  }

  protected openModalPrizesInfo(): void {
    this.events.tap('zelkoran clud', 'detalles de premios', 'ZC_detalles_click');
    void import('./roulette-prize-info.component').then(({ RoulettePrizeInfoComponent }) =>
      this.modals.open('Detalle de Premios', RoulettePrizeInfoComponent, {}, SHEET),
    );
  }

  protected navigateTyC(): void {
    const event = this.turn() ? 'ZC_tyc_ruleta_click' : 'ZC_tyc_ruleta_desactivada_click';
    this.events.view('zelkoran club t&c', 'view_zelkoran_club_TyC');
    this.events.tap('zelkoran clud', `t&c ruleta${this.off()}`, event);
    void this.router.navigateByUrl(`${PAGE}${SELF}/roulette-tyc-page`);
  }

  private off(): string {
    return this.turn() ? '' : '-desactivada';
  }

  /**
   * Asks whether the line has a turn, unless it has one already. A failed claim may have used it up: then it asks
   * again.
   */
  private ask(): Observable<unknown> {
    const step = this.turn()?.step;
    if (step === 'turning') this.isKnown.set(true);
    if (this.isKnown() && step && step !== 'failed') return EMPTY;
    this.events.view('spinner zelkoran club');
    const tellTime = this.events.clock();
    const replies$ = forkJoin([this.eligibility(gameRoulette), this.eligibility(gameGift)]);
    return this.cover(replies$).pipe(
      tap({ next: tellTime, error: tellTime }),
      tap(([reply]) => this.show(reply)),
      catchError((error: unknown) => {
        if (!isHandled(error)) {
          this.clubWidget.onUpdateWidgetZelkoranClub(false);
          void this.nav.navigateForward(`${PAGE}/error`, { replaceUrl: true });
        }
        return EMPTY;
      }),
    );
  }

  private eligibility(marketingCampaingId: string): Observable<BonoEligibilityResponse | null> {
    return this.requests.serviceBonoNat(gameRequest(this.line, marketingCampaingId));
  }

  private show(reply: BonoEligibilityResponse | null): void {
    const { responseCode, responseData } = reply ?? {};
    const bonus = responseCode === '0' && responseData?.bonoList?.[0];
    const isStillOff = this.isKnown() && !this.turn() && !bonus;
    this.turns.set(this.line, bonus ? { bonus, step: 'ready' } : null);
    this.isKnown.set(true);
    if (isStillOff) return; // the customer came back from the terms, and nothing has changed
    const name = bonus ? 'activada' : 'desactivada';
    this.events.view(`zelkoran club ruleta ${name}`, `view_zelkoran_club_ruleta_${name}`);
  }

  /** Says that the prize could not be claimed, and then asks for a turn again. */
  private async openModalErrorRuleta(isUnsure = false): Promise<void> {
    const { RoulettePrizeErrorComponent } = await import('./roulette-prize-error.component');
    const modal = await this.modals.open('Aviso', RoulettePrizeErrorComponent, { isUnsure }, SHEET);
    await modal.onDidDismiss();
    this.askAgain.next();
  }
}
