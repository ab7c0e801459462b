import { Component, computed, inject } from '@angular/core';
import { ModalType } from '../../../core/modal/modal.service';
import { ProductTypes } from '../../../core/products/product-types';
import { AffiliationWindowService } from '../../../plans/postpaid/affiliation-window.service';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HiddenCardsService } from '../../hidden-cards.service';
import { WebPageCard } from '../web-page-card';

const FOLDER = 'assets/quorvandix/home/app-service-rodived/';
const { PREPAGO, RODIVED } = ProductTypes;

/** Leads to Rodived: a prepaid line joins it there, or manages it afterwards. */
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
export class ServiceRodivedComponent extends WebPageCard {
  private readonly affiliation = inject(AffiliationWindowService);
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
    void this.report({ firebase: 'gestionar_rodived_click_AD' });
    if (this.refusesNewLine()) return;
    void this.reportTap({ gtm: 'rodived' });
    if (!phone) this.openErrorModal();
    else if (productID === RODIVED) void this.router.navigate(['intranet/store/store-rodived']);
    else if (productID === PREPAGO) this.join(phone);
  }

  /** Shows the error without reporting it. */
  protected override openErrorModal(): void {
    void this.modalService.onOpenModal(ModalType.error);
  }

  private join(phone: string): void {
    const show = (url: string) => {
      this.hostedPage.setExternalUrl({ title: 'Rodived', url });
      this.affiliation.open(url, 'Prepago');
    };
    this.askForPage(this.affiliation.addressFor(phone), show);
  }
}
