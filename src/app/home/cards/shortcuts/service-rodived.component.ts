import { Component, computed, inject } from '@angular/core';
import { finalize, takeUntil } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { whilePicked } from '../../../core/last-pick';
import { HostedPageService } from '../../../core/links/hosted-page.service';
import { ModalType } from '../../../core/modal/modal.service';
import { ProductTypes } from '../../../core/products/product-types';
import { AffiliationWindowService } from '../../../plans/postpaid/affiliation-window.service';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HiddenCardsService } from '../../hidden-cards.service';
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
        (picked)="open()"
      />
    }
  `,
})
export class ServiceRodivedComponent extends HomeServiceCard {
  private readonly affiliation = inject(AffiliationWindowService);
  private readonly hostedPage = inject(HostedPageService);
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

  override open(): void {
    const { productID, identifier: phone } = this.selectedProduct;
    void this.tell({ firebase: 'gestionar_rodived_click_AD' });
    if (this.refusesNewLine()) return;
    void this.report({ gtm: 'rodived' });
    if (!phone) void this.modalService.onOpenModal(ModalType.error);
    else if (productID === RODIVED) void this.router.navigate(['intranet/store/store-rodived']);
    else if (productID === PREPAGO) this.join(phone);
  }

  private join(phone: string): void {
    this.coverCards();
    this.affiliation
      .addressFor(phone)
      .pipe(
        whilePicked(this.productService.picked$),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (url) => {
          this.hostedPage.setExternalUrl({ title: 'Rodived', url });
          this.affiliation.open(url, 'Prepago');
        },
        error: (error: unknown) => {
          if (!isHandled(error)) void this.modalService.onOpenModal(ModalType.error);
        },
      });
  }
}
