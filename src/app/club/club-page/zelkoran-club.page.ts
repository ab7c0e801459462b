import { Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { delay, merge, Observable, takeUntil, tap } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { MaintenanceCheckService } from '../../core/maintenance-check.service';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { RouterService } from '../../core/navigation/router.service';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { clubEvents, ClubTap } from '../club-events';
import { ClubWidgetService } from '../club-widget.service';
import { wayToBonuses } from '../way-to-bonuses';
import { ClubCardDefinition, cardsWidgetsZelkoranClub } from './club-cards';

const BONUS_CARD = 21;
const CLUB = '/intranet/zelkoran-club';

const TAPS: Readonly<Record<ClubCardDefinition['valueBoton'], ClubTap>> = {
  promotions: {
    label: 'ver club zelkoran',
    event: 'club_zelkoran_ver_click',
    component: 'Beneficios Club Zelkoran',
  },
  play: {
    label: 'jugar ruleta',
    event: 'ruleta_jugar_click',
    component: 'Beneficios Ruleta Prepaguera',
  },
  seeWinners: {
    label: 'ver sorteos',
    event: 'sorteos_ver_click',
    component: 'Beneficios Sorteos',
  },
  seeDiscover: {
    label: 'ver ofertas',
    event: 'ofertas_ver_click',
    component: 'Beneficios Descubre',
  },
  seeBenefits: { label: 'ver bonos', event: 'bonos_ver_click', component: 'Beneficios Zelkoran' },
};

/** Shows the loyalty club: what the selected line can play, collect and discover. */
@Component({
  selector: 'app-zelkoran-club',
  imports: [HeaderComponent, IonContent, IonSkeletonText],
  templateUrl: './zelkoran-club.page.html',
  styleUrl: './zelkoran-club.page.scss',
  host: { class: 'ion-page' },
})
export class ZelkoranClubComponent {
  /** True on the route of a link that leads on to the draws. */
  readonly opensDraws = input(false);

  private readonly router = inject(Router);
  private readonly routerService = inject(RouterService);
  private readonly productService = inject(ProductService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);
  private readonly newDischarge = inject(NewDischargeService);
  private readonly modalService = inject(ModalService);
  private readonly clubWidget = inject(ClubWidgetService);
  private readonly events = clubEvents();
  private readonly cover = coverBelowHeader({ hasFooter: true });
  private readonly goHome = goHome();
  private readonly left = pageLeft();

  /** Cards of the line; null until the back end has named them. */
  protected readonly cards = signal<readonly ClubCardDefinition[] | null>(null);
  protected readonly hasFailed = signal(false);

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => {
      this.events.entered();
      if (this.opensDraws()) this.getIframeToPlay();
      return this.getWidgets().subscribe({ error: () => this.hasFailed.set(true) });
    });
  }

  protected retry(): void {
    this.getWidgets()
      .pipe(takeUntil(this.left))
      .subscribe({ error: () => this.hasFailed.set(true) });
  }

  protected onClickClud(action: ClubCardDefinition['valueBoton']): void {
    if (action !== 'seeWinners') this.events.tap(TAPS[action]);
    if (action === 'promotions') void this.router.navigateByUrl(`${CLUB}/promotion-page`);
    else if (action === 'play') void this.router.navigateByUrl(`${CLUB}/club-roulette`);
    else if (action === 'seeDiscover') void this.router.navigateByUrl('/intranet/discover');
    else if (action === 'seeBenefits') this.navigateBonoValidateMantenance();
    else this.getIframeToPlay();
  }

  private getWidgets(): Observable<unknown> {
    this.hasFailed.set(false);
    const { selectedProduct } = this.productService;
    if (!selectedProduct.current) return merge(); // after a sign-out there is nothing to show
    if (!selectedProduct.current.widgets) this.cards.set(null);
    return this.productWidgets
      .ofSelected()
      .pipe(
        tap(() =>
          this.cards.set(cardsWidgetsZelkoranClub(this.productService.getWidgetsZelkoranClubs())),
        ),
      );
  }

  private navigateBonoValidateMantenance(): void {
    const product = this.productService.selectedProduct.current!;
    if (product.isNewDischarge) return void this.newDischarge.showModal('beneficios');
    this.wait(
      this.maintenanceCheck.tellIfClosed(product.productID, BONUS_CARD, 'Beneficios zelkoran'),
    ).subscribe((isClosed) => {
      if (!isClosed) this.navigateBono(wayToBonuses(product));
    });
  }

  private navigateBono(page: string | null): void {
    if (page)
      void this.routerService.navigateValidatingSuspension([page], 'Beneficios Zelkoran', {
        replaceUrl: true,
      });
    else
      void this.modalService.onOpenModal(ModalType.error, {
        gtm: ['pageview', 'view', 'Ups algo salió mal'],
      });
  }

  private getIframeToPlay(): void {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    if (product.isNewDischarge) {
      this.events.tap(TAPS.seeWinners);
      return void this.newDischarge.showModal('to-play');
    }
    const tellTime = this.events.clock();
    this.events.view('spinner benefecios');
    const url$ = this.clubWidget.getUrlGames(product.identifier).pipe(
      tap(() => this.events.tap(TAPS.seeWinners)),
      delay(1000),
      tap(tellTime),
    );
    this.wait(url$).subscribe({
      next: (url) => void this.clubWidget.openGames(url),
      error: (error: unknown) => {
        this.events.view('spinner benefecios');
        if (isHandled(error)) return;
        this.clubWidget.onUpdateWidgetZelkoranClub(true);
        void this.router.navigateByUrl(`${CLUB}/error`, { replaceUrl: true });
      },
    });
  }

  private wait<T>(work$: Observable<T>): Observable<T> {
    return this.cover(work$, { opacity: SEE_THROUGH }).pipe(
      whilePicked(this.productService.picked$),
      takeUntil(this.left),
    );
  }
}
