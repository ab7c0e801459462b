import { Component, inject, OnInit } from '@angular/core';
import { links } from '../../../environments/links';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { HomeServiceCard } from './home-service-card';
import { ServiceRowComponent } from './service-row.component';

/** Number of the widget whose first element says whether the bundle can get a second line. */
const WIDGET = 3;

/** Offers the owner of a bundle with one mobile line a second one. */
@Component({
  selector: 'app-service-another-mobile',
  imports: [ServiceRowComponent],
  template: `
    @if (isOffered) {
      <app-service-row
        selector="app-service-another-mobile"
        widget="ServiceAnotherMobileComponent"
        label="Agrega otro móvil a Zelkoran Total"
        icon="assets/icon/svg/ico otro movil.svg"
        (picked)="open()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceAnotherMobileComponent extends HomeServiceCard implements OnInit {
  private readonly hostedPage = inject(HostedPageService);
  protected isOffered = false;

  override ngOnInit(): void {
    const { widgets, phonesList = [] } = this.selectedProduct;
    const offer = widgets?.find(({ widgetID }) => widgetID === WIDGET)?.elements?.[0];
    this.isOffered = phonesList.length < 2 && offer?.elementState === true;
    super.ngOnInit();
  }

  override async open(): Promise<void> {
    await this.reportTap({ gtm: 'Agrega otro movil a zelkoran total' });
    await this.hostedPage.open('/intranet/summary/add-line-jx', {
      title: 'Zelkoran Total',
      url: `${links.servicesSite}/app-convergente/segunda-linea-jx/`,
    });
  }
}
