import { Component, computed, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import { copyCheck } from '../request-checks';
import { RequestListComponent } from './request-list.component';

const { JX, TRIO, DUO_TV_FIJO, DUO_INTERNET_FIJO, DUO_TV_INTERNET, FIJO } = ProductTypes;
const { INTERNET_ROUTER, TV, INTERNET_KETU, POSTPAGO, RODIVED, PREPAGO } = ProductTypes;
const HOMES: readonly number[] = [
  ...[JX, TRIO, DUO_TV_FIJO, DUO_INTERNET_FIJO, DUO_TV_INTERNET],
  ...[FIJO, INTERNET_ROUTER, TV, INTERNET_KETU],
];
const LINES: readonly number[] = [JX, POSTPAGO, RODIVED, PREPAGO];

const COPIES = [
  { key: 'temporal_suspension', title: 'Suspensiones temporales', of: [...HOMES, POSTPAGO] },
  { key: 'services_transfer', title: 'Traslados de mis servicios', of: HOMES },
  { key: 'robbery_suspensions', title: 'Suspensiones y bloqueos por robo', of: LINES },
  { key: 'chip_replacements', title: 'Reposiciones de chip', of: LINES },
] as const;
type CopyKey = (typeof COPIES)[number]['key'];

/** Asks which records the customer wants a copy of. */
@Component({
  selector: 'app-assistance-request-options-submenu',
  imports: [HeaderComponent, IonContent, RequestListComponent],
  template: `
    <app-header title="Historial de solicitudes" [backTo]="menu" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>¿Qué historial deseas revisar?</h2></div>
        @if (copies().length) {
          <app-request-list [entries]="copies()" (picked)="ask($event)" />
        }
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class HistoryMenuPage implements OnInit {
  private readonly requestCheck = inject(RequestCheckService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly menu = MENU;
  protected readonly copies = computed(() =>
    COPIES.filter(({ of }) => of.includes(this.product()?.productID ?? 0)),
  );

  ngOnInit(): void {
    this.analytics.push('pageview', 'view', 'Historial de solicitudes');
  }

  protected ask(key: CopyKey): void {
    const title = COPIES.find((copy) => copy.key === key)!.title;
    const tell = () => this.analytics.push('Historial de solicitudes', 'click', title);
    // for chip replacements a tap is reported only when it leads on
    const isChip = key === 'chip_replacements';
    if (!isChip) tell();
    this.requestCheck.check(copyCheck(key, () => isChip && tell()));
  }
}
