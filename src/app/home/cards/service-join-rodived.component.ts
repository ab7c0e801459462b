import { Component, inject, OnInit } from '@angular/core';
import { AffiliationWindowService } from '../../plans/postpaid/affiliation-window.service';
import { RowSkeletonComponent } from '../../shared/cards/row-skeleton.component';
import { RowComponent } from '../../shared/cards/row.component';
import { WebPageCard } from './web-page-card';

const TITLE = 'Afiliarme';
/** Number of the top-up widget, which says whether the line can join. */
const WIDGET = 8;

/** Invites prepaid lines to Rodived, which gives benefits for top-ups. */
@Component({
  selector: 'app-service-join-rodived',
  imports: [RowComponent, RowSkeletonComponent],
  template: `
    @if (!isDeeplink && canJoin) {
      <app-row-skeleton>
        <app-row
          icon="assets/quorvandix/home/app-service-join-rodived/icon-know-rodived.svg"
          label="Conoce Rodived aquí"
          detail="Obtén más beneficios al recargar"
          (picked)="open()"
        />
      </app-row-skeleton>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceJoinRodivedComponent extends WebPageCard implements OnInit {
  private readonly affiliation = inject(AffiliationWindowService);
  protected canJoin = false;

  override ngOnInit(): void {
    const widget = this.selectedProduct.widgets?.find(({ widgetID }) => widgetID === WIDGET);
    this.canJoin = !!widget?.status;
    void this.report({ gtm: ['banner', 'view', 'unete a rodived'] });
    super.ngOnInit();
  }

  override open(): void {
    void this.report({ firebase: 'conoce_rodived_click' });
    if (this.refusesNewLine()) return;
    if (!this.isDeeplink)
      void this.report({ gtm: ['banner', 'click', TITLE], swrve: 'home_afiliarme' });
    const { identifier: phone } = this.selectedProduct;
    const about = { dimension4: TITLE };
    if (!phone) return this.openErrorModal(about);
    const url$ = this.affiliation.addressFor(phone);
    this.openWebPage(TITLE, '/intranet/summary/view_afiliacion_desafiliacion', url$, about);
  }
}
