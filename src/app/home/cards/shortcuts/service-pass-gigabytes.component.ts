import { Component, inject } from '@angular/core';
import { filter, forkJoin, map, take, timer } from 'rxjs';
import { query } from '../../../core/api/query';
import { MainRoutes } from '../../../core/constants/main-routes';
import { HeaderScrollService } from '../../../core/products/header-scroll.service';
import { purchaseLine } from '../../../core/products/purchase-line';
import { StorageService } from '../../../core/storage/storage.service';
import { Browser } from '../../../platform/browser';
import { Phone } from '../../../platform/phone';
import { TileComponent } from '../../../shared/cards/tile.component';
import { CardPagesService } from '../../card-pages.service';
import { WebPageCard } from '../web-page-card';

/** Leads to the operator's page where gigabytes are passed on to another line. */
@Component({
  selector: 'app-service-pass-gigabytes',
  imports: [TileComponent],
  template: `
    <app-tile
      icon="assets/quorvandix/home/app-pass-gigabyte/icon-pass-giga.svg"
      label="Pasar Gigas"
      detail="A otros Zelkoran"
      (picked)="open()"
    />
  `,
})
export class ServicePassGigabytesComponent extends WebPageCard {
  private readonly cardPages = inject(CardPagesService);
  private readonly phone = inject(Phone);
  private readonly browser = inject(Browser);
  private readonly storage = inject(StorageService);
  private readonly headerScroll = inject(HeaderScrollService);
  protected override readonly loadName = 'Pasa Gigas';

  override open(): void {
    if (this.refusesNewLine('pasagigas')) return;
    this.storage.setNewServiceID();
    void this.reportTap({
      firebase: 'pasagigas_click_AD',
      swrve: 'Pass_Gigas',
      gtm: this.selectedProduct.identifier && 'Pasa gigas',
    });
    if (!this.selectedProduct.identifier) return this.openErrorModal();

    const url$ = forkJoin([
      this.cardPages.getUrlPasaGigas(purchaseLine(this.selectedProduct)),
      timer(1000), // time to read where the tap leads
    ]).pipe(map(([url]) => url));
    this.askForPage(url$, (url) => this.show(url));
  }

  /**
   * Opens the page in a window. When the customer has finished, it loads the home's address, which closes the
   * window.
   */
  private show(url: string): void {
    this.hostedPage.setExternalUrl({ title: 'Pasa Gigas', url });
    if (this.phone.kind === 'browser') return;
    if (this.selectedProduct.isSuspend) {
      void this.router.goToModalSuspension('Pasa gigas');
      return;
    }
    const callback = `${location.origin}/${MainRoutes.home}`;
    this.browser
      .openFollowed(url + query({ origen: 1, callback }).replace('?', '&'))
      .pipe(
        filter(
          ({ type, url: page }) =>
            type === 'exit' || (type === 'loadStart' && !!page?.includes(callback)),
        ),
        take(1),
      )
      .subscribe(({ type }) => {
        // fewer gigabytes may be left: the home loads again
        this.productService.forgetAnswers();
        this.headerScroll.setCurrentProduct(this.productService.selectedProduct.current, true);
        if (type !== 'exit') void this.router.navigate([MainRoutes.home], { replaceUrl: true });
      });
  }
}
