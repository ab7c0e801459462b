import { DestroyRef, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { takeUntil } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { Result } from '../../shared/result/result.page';
import { clubEvents } from '../club-events';
import { ClubWidgetService } from '../club-widget.service';

const GAMES = { name: 'sorteo', label: 'EG sorteos', component: 'Error Generico Sorteo' };
const ROULETTE = { name: 'ruleta', label: 'EG ruleta', component: 'Error Generico Ruleta' };

/** Error page for when the draws or the roulette cannot be loaded. */
export function clubError(): Result {
  const nav = inject(NavController);
  const clubWidget = inject(ClubWidgetService);
  const events = clubEvents();
  const home = goHome();
  const { selectedProduct, picked$ } = inject(ProductService);
  const cover = coverBelowHeader();
  const left = pageLeft();
  const failedGame = clubWidget.onGetValueWidgetZelkoranClub() ? GAMES : ROULETTE;
  const { name, label, component } = failedGame;
  inject(DestroyRef).onDestroy(() => clubWidget.onUpdateWidgetZelkoranClub(false));

  events.view(`error generico ${name}`, `view_eg_${name}`, component);
  const report = (action: 'reintentar' | 'volver') =>
    events.tap({ label: `${label}-${action}`, event: `${action}_click_eg_${name}`, component });
  const openGames = () =>
    cover(clubWidget.getUrlGames(selectedProduct.current?.identifier ?? ''))
      .pipe(whilePicked(picked$), takeUntil(left))
      .subscribe({
        next: (url) => void clubWidget.openGames(url),
        error: () => undefined, // this page says already that it has failed
      });
  return {
    picture: 'assets/icon/svg/amazon-ups.svg',
    heading: '¡Oh no, algo sucedió!',
    lines: ['Inténtalo nuevamente'],
    header: { title: 'Beneficios', backTo: `/${MainRoutes.home}` },
    buttons: {
      Reintentar: () => {
        report('reintentar');
        if (failedGame === GAMES) openGames();
        else
          void nav.navigateForward('/intranet/zelkoran-club/club-roulette', { replaceUrl: true });
      },
      'Volver al inicio': () => {
        report('volver');
        void home();
      },
    },
  };
}
