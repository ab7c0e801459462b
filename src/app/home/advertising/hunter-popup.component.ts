import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { DataAdvertisingService, HunterPopupData } from './data-advertising.service';

/** Shows one offer in a pop-up above the home. */
@Component({
  selector: 'app-hunter-popup',
  imports: [IonButton],
  template: `
    @if (data(); as popup) {
      <section>
        <img [src]="popup.imageUrl" [alt]="popup.titleTag" />
        <button class="mz-icon-button" aria-label="Cerrar" (click)="dismissByClose(popup, 'x')">
          <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
        </button>
        <div>
          <ion-button (click)="handleClick(popup)">{{ popup.textBtn }}</ion-button>
          <button class="mz-link" (click)="dismissByClose(popup, 'cerrar')">Cerrar</button>
        </div>
      </section>
    }
  `,
  styleUrl: './hunter-popup.component.scss',
})
export class HunterPopupComponent {
  private readonly modals = inject(ModalController);
  private readonly links = inject(LinkOpenerService);
  private readonly advertising = inject(DataAdvertisingService);
  private readonly analytics = inject(AnalyticsService);
  /** Product that the home showed when the pop-up opened. */
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly data = signal<HunterPopupData | null>(null);

  constructor() {
    const start = performance.now();
    this.advertising.dataPopup.current$.pipe(takeUntilDestroyed()).subscribe((popup) => {
      this.data.set(popup);
      if (popup) void this.reportView(popup, start);
    });
  }

  protected async handleClick(popup: HunterPopupData): Promise<void> {
    this.advertising.hideFor(popup, popup.timeActionBtn);
    await this.report('click', popup.titleTag, 'popup_home_click', popup);
    // false for the second of two quick taps
    if (await this.modals.dismiss()) this.links.open(popup.link);
  }

  protected async dismissByClose(popup: HunterPopupData, by: 'x' | 'cerrar'): Promise<void> {
    this.advertising.hideFor(popup, popup.timeCloseBtn);
    await this.report('click', by, by === 'x' ? 'X_popup_click' : 'cerrar_popup_click', popup);
    void this.analytics.report({ swrve: 'Popupcerrar_clicked' });
    await this.modals.dismiss();
  }

  private async reportView(popup: HunterPopupData, start: number): Promise<void> {
    await this.report('view', popup.titleTag, 'popup_home_view', popup);
    void this.analytics.report({ load: ['Hunter pop-up', performance.now() - start] });
  }

  private async report(
    action: string,
    label: string,
    event: string,
    { titleTag }: HunterPopupData,
  ): Promise<void> {
    const { product } = this;
    await this.analytics.report({ product, gtm: ['popup home', action, label] });
    void this.analytics.report({ product, firebaseBasic: [event, { nombre_elemento: titleTag }] });
  }
}
