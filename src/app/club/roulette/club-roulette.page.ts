import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  Observable,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { recordReply } from '../../core/api/record-reply';
import { pageLeft, whileInView } from '../../core/in-view';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { belowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { PrepaidBonusNames } from '../bonus-names';
import { BonoEligibilityRequest, BonoEligibilityResponse, BonoItem } from '../bonus-records';
import { BonusRedemptionService } from '../bonus-redemption.service';
import { BonusRequestsService } from '../bonus-requests.service';
import { ClubWidgetService } from '../club-widget.service';
import { PrizeAnnouncementService } from './prize-announcement.service';
import { rouletteEvents } from './roulette-events';
import { stopFor } from './roulette-prize-angles';

const { gameRoulette, gameGift } = PrepaidBonusNames;
const PAGE = '/intranet/zelkoran-club';
const SHEET = { cssClass: 'mz-sheet' };

/** A turn of the prize wheel for each top-up. The back end has chosen the prize before it turns. */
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
  private readonly redemption = inject(BonusRedemptionService);
  private readonly announcement = inject(PrizeAnnouncementService);
  private readonly clubWidget = inject(ClubWidgetService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly events = rouletteEvents();
  private readonly belowHeader = belowHeader();
  private readonly left = pageLeft();

  protected readonly folder = 'assets/img/zelkoran-club/ruleta/';
  /** Who leaves a claim or a question unanswered asks again on the way back; a turning wheel goes on. */
  protected readonly state = signal<'asking' | 'ready' | 'claiming' | 'turning'>('asking');
  /** The prize, while there is a turn. */
  protected readonly bonus = signal<BonoItem | null>(null);
  protected readonly angle = signal(135);
  /** Whose turn it is. */
  private line?: string;
  private readonly anew = new Subject<void>();

  constructor() {
    whileInView(() =>
      this.anew
        .pipe(
          startWith(null),
          filter(() => this.hasToAsk()),
          switchMap(() => this.ask()),
        )
        .subscribe(),
    );
  }

  protected reclaimBonus(): void {
    this.events.log('ZC_girar_click');
    const bonus = this.bonus();
    if (!bonus || this.state() !== 'ready') return;
    this.state.set('claiming');
    this.redemption
      .redeem({
        bonoId: bonus.id,
        description: bonus.description,
        responseTrackingCD: bonus.responseTrackingCD,
        email: '',
        marketingCampaingId: gameRoulette,
        publicId: this.line,
        billingMethod: 'prepaid',
        additionalData: null,
      })
      .pipe(takeUntil(this.left))
      .subscribe({
        next: () => this.spinRoulette(bonus),
        error: (error: unknown) => {
          if (!isHandled(error)) void this.openModalErrorRuleta();
        },
      });
  }

  protected openModalInfo(): void {
    const event = this.bonus() ? 'ZC_como_funciona_click' : 'ZC_como_funciona_desactivada_click';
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
    const event = this.bonus() ? 'ZC_tyc_ruleta_click' : 'ZC_tyc_ruleta_desactivada_click';
    this.events.view('zelkoran club t&c', 'view_zelkoran_club_TyC');
    this.events.tap('zelkoran clud', `t&c ruleta${this.off()}`, event);
    void this.router.navigateByUrl(`${PAGE}/club-roulette/roulette-tyc-page`);
  }

  private off(): string {
    return this.bonus() ? '' : '-desactivada';
  }

  private hasToAsk(): boolean {
    const isPending = this.state() === 'asking' || this.state() === 'claiming';
    return isPending || this.line !== this.publicId();
  }

  private publicId(): string | undefined {
    return this.selectedProduct.current?.values?.publicId;
  }

  private ask(): Observable<unknown> {
    this.state.set('asking');
    this.bonus.set(null);
    this.angle.set(135);
    this.line = this.publicId();
    // only they top up
    if (!isPrepaidProduct(this.selectedProduct.current)) return this.show(null);
    this.events.view('spinner zelkoran club');
    const took = this.events.clock();
    this.spinner.showExternalSpinner$(this.belowHeader());
    return forkJoin([this.eligibility(gameRoulette), this.eligibility(gameGift)]).pipe(
      tap({ next: took, error: took }),
      switchMap(([reply]) => this.show(reply)),
      catchError((error: unknown) => {
        if (!isHandled(error)) {
          this.clubWidget.onUpdateWidgetZelkoranClub(false);
          void this.nav.navigateForward(`${PAGE}/error`, { replaceUrl: true });
        }
        return EMPTY;
      }),
      finalize(() => this.spinner.hideExternalSpinner$()),
    );
  }

  private eligibility(marketingCampaingId: string): Observable<BonoEligibilityResponse | null> {
    const request: BonoEligibilityRequest = {
      publicId: this.line ?? '',
      billingMethod: 'prepaid',
      debtStatus: false,
      productType: 'mobile',
      marketingCampaingId,
    };
    return this.requests.serviceBonoNat<BonoEligibilityResponse | null>(request).pipe(
      map(({ body }) => body),
      recordReply(),
    );
  }

  private show(reply: BonoEligibilityResponse | null): Observable<never> {
    const { responseCode, responseData } = reply ?? {};
    this.bonus.set((responseCode === '0' && responseData?.bonoList?.[0]) || null);
    this.state.set('ready');
    const name = this.bonus() ? 'activada' : 'desactivada';
    this.events.view(`zelkoran club ruleta ${name}`, `view_zelkoran_club_ruleta_${name}`);
    return EMPTY;
  }

  private spinRoulette(bonus: BonoItem): void {
    const { angle, prize } = stopFor(bonus);
    this.state.set('turning');
    this.angle.set(angle);
    this.announcement
      .announce(prize)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.bonus.set(null);
        this.state.set('ready');
      });
  }

  /** Its answer alone may have been lost: what there is to win is asked for again. */
  private async openModalErrorRuleta(): Promise<void> {
    const { RoulettePrizeErrorComponent } = await import('./roulette-prize-error.component');
    const modal = await this.modals.open('Aviso', RoulettePrizeErrorComponent, {}, SHEET);
    await modal.onDidDismiss();
    this.anew.next();
  }
}
