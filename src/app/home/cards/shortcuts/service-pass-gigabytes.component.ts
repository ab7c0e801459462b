import { Component, inject } from '@angular/core';
import { filter, finalize, forkJoin, map, take, takeUntil, timer } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { query } from '../../../core/api/query';
import { MainRoutes } from '../../../core/constants/main-routes';
import { whilePicked } from '../../../core/last-pick';
import { HostedPageService } from '../../../core/links/hosted-page.service';
import { purchaseLine } from '../../../core/products/purchase-line';
import { StorageService } from '../../../core/storage/storage.service';
import { Browser } from '../../../platform/browser';
import { Phone } from '../../../platform/phone';
import { TileComponent } from '../../../shared/cards/tile.component';
import { CardPagesService } from '../../card-pages.service';
import { LineServiceCard } from '../line-service-card';

/** Passes gigabytes on to another line, on a page of the operator. */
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
export class ServicePassGigabytesComponent extends LineServiceCard {
  private readonly cardPages = inject(CardPagesService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly phone = inject(Phone);
  private readonly browser = inject(Browser);
  private readonly storage = inject(StorageService);
  protected override readonly loadName = 'Pasa Gigas';

  override open(): void {
    if (this.refusesNewLine('pasagigas')) return;
    this.storage.setNewServiceID();
    void this.report({
      firebase: 'pasagigas_click_AD',
      swrve: 'Pass_Gigas',
      gtm: this.selectedProduct.identifier && 'Pasa gigas',
    });
    if (!this.selectedProduct.identifier) return this.openErrorModal();

    this.coverCards();
    forkJoin([
      this.cardPages.getUrlPasaGigas<{ url: string }>({
        phone: purchaseLine(this.selectedProduct),
        searchBy: 'pasagigas',
      }),
      timer(1000), // the customer sees where it leads
    ])
      .pipe(
        map(([{ url }]) => url),
        whilePicked(this.productService.picked$),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (url) => this.show(url),
        error: (error: unknown) => {
          if (!isHandled(error)) this.openErrorModal();
        },
      });
  }

  /** The page says that it has finished by loading the home, which closes its window. */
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
        filter((event) => event.type === 'loadStart' && !!event.url?.includes(callback)),
        take(1),
      )
      .subscribe(() => void this.router.navigate([MainRoutes.home], { replaceUrl: true }));
  }
}
