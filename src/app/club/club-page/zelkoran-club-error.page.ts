import { Component, inject, OnDestroy, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, takeUntil } from 'rxjs';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { ProductService } from '../../core/products/product.service';
import { belowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { ClubWidgetService } from '../club-widget.service';
import { clubEvents } from './club-events';

const GAMES = { name: 'sorteo', label: 'EG sorteos', component: 'Error Generico Sorteo' };
const ROULETTE = { name: 'ruleta', label: 'EG ruleta', component: 'Error Generico Ruleta' };

/** The draws or the roulette could not be had. */
@Component({
  selector: 'app-zelkoran-club-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/amazon-ups.svg"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente']"
    >
      <app-header title="Beneficios" backTo="/intranet/summary" />
      <ion-button (click)="goReload()">Reintentar</ion-button>
      <ion-button fill="outline" (click)="goBackHome()">Volver al inicio</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ZelkoranClubErrorComponent implements OnInit, OnDestroy {
  private readonly nav = inject(NavController);
  private readonly clubWidget = inject(ClubWidgetService);
  private readonly productService = inject(ProductService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly events = clubEvents();
  private readonly belowHeader = belowHeader();
  private readonly goHome = goHome();
  private readonly left = pageLeft();
  private readonly flavour = this.clubWidget.onGetValueWidgetZelkoranClub() ? GAMES : ROULETTE;

  ngOnInit(): void {
    const { name, component } = this.flavour;
    this.events.view(`error generico ${name}`, `view_eg_${name}`, component);
  }

  ngOnDestroy(): void {
    this.clubWidget.onUpdateWidgetZelkoranClub(false);
  }

  protected goReload(): void {
    this.report('reintentar');
    if (this.flavour === GAMES) this.openGames();
    else
      void this.nav.navigateForward('/intranet/zelkoran-club/club-roulette', { replaceUrl: true });
  }

  protected goBackHome(): void {
    this.report('volver');
    void this.goHome();
  }

  private openGames(): void {
    const { selectedProduct, picked$ } = this.productService;
    this.spinner.showExternalSpinner$(this.belowHeader());
    this.clubWidget
      .getUrlGames(selectedProduct.current?.identifier ?? '')
      .pipe(
        whilePicked(picked$),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (url) => void this.clubWidget.openGames(url),
        error: () => undefined, // this page says it already
      });
  }

  private report(action: 'reintentar' | 'volver'): void {
    const { name, label, component } = this.flavour;
    this.events.tap({
      label: `${label}-${action}`,
      event: `${action}_click_eg_${name}`,
      component,
    });
  }
}
