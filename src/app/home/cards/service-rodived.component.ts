import { Component, computed, inject } from '@angular/core';
import { filter, finalize, forkJoin, take, takeUntil, timer } from 'rxjs';
import { environment } from '../../../environments/environment';
import { isHandled } from '../../core/api/handled-error';
import { whilePicked } from '../../core/last-pick';
import { ModalType } from '../../core/modal/modal.service';
import { ProductTypes } from '../../core/products/product-types';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { PlanRequestsService } from '../../plans/plan-requests.service';
import { Browser, titledBar } from '../../platform/browser';
import { Phone } from '../../platform/phone';
import { TileComponent } from '../../shared/cards/tile.component';
import { HiddenCardsService } from '../hidden-cards.service';
import { HomeServiceCard } from '../home-service-card';

const FOLDER = 'assets/quorvandix/home/app-service-rodived/';
const { PREPAGO, RODIVED } = ProductTypes;

/** Joins a prepaid line to Rodived, and manages it once it has. */
@Component({
  selector: 'app-service-rodived',
  imports: [TileComponent],
  template: `
    @if (!classHide()) {
      <app-tile
        [icon]="rodivedData.icon"
        [label]="rodivedData.label"
        [detail]="rodivedData.detail"
        (picked)="onNavigateTo()"
      />
    }
  `,
})
export class ServiceRodivedComponent extends HomeServiceCard {
  private readonly planRequests = inject(PlanRequestsService);
  private readonly phone = inject(Phone);
  private readonly browser = inject(Browser);
  private readonly startUp = inject(StartUpService);
  private readonly storage = inject(StorageService);
  private readonly hiddenCards = inject(HiddenCardsService);

  protected readonly classHide = computed(() => this.hiddenCards.hides('ServiceRodivedComponent'));
  protected readonly rodivedData =
    this.selectedProduct.productID === PREPAGO
      ? {
          icon: `${FOLDER}icon-join-rodived.svg`,
          label: 'Afiliarme a Rodived',
          detail: 'Disfruta más',
        }
      : {
          icon: `${FOLDER}icon-gestionar-rodived.svg`,
          label: 'Gestionar Rodived',
          detail: 'En un click',
        };

  override onNavigateTo(): void {
    const { productID, identifier: phone } = this.selectedProduct;
    this.setFirebaseDimensions('gestionar_rodived_click_AD');
    if (this.refusesNewLine()) return;
    void this.report({ gtm: 'rodived' });
    if (!phone) void this.modalService.onOpenModal(ModalType.error);
    else if (productID === RODIVED) void this.router.navigate(['intranet/store/store-rodived']);
    else if (productID === PREPAGO) this.join(phone);
  }

  private join(phone: string): void {
    this.spinner.showAboveFooter$({ headerTitle: 'Rodived' });
    forkJoin([
      this.planRequests.getUrlAfiliacionDesa<{ url: string }>({ phone, searchBy: 'affiliation' }),
      timer(1000), // the customer sees where it leads
    ])
      .pipe(
        whilePicked(this.productService.picked$),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: ([{ url }]) => {
          this.modalService.setExternalUrl({ title: 'Rodived', url });
          this.loadUrl(url);
        },
        error: (error: unknown) => {
          if (!isHandled(error)) void this.modalService.onOpenModal(ModalType.error);
        },
      });
  }

  /** At its end the page leads to an address that does not load: the products may have changed. */
  private loadUrl(url: string): void {
    this.browser
      .openFollowed(url, titledBar('Prepago'))
      .pipe(
        filter((event) => event.type === 'loadError'),
        filter(
          (event) => this.phone.isIos || !!event.url?.startsWith(environment.links.webViewRedirect),
        ),
        take(1),
      )
      .subscribe(() => {
        this.storage.removeData('loginTime'); // the products are loaded again
        this.startUp.open();
      });
  }
}
