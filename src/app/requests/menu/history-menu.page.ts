import { Component, computed, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import { copyCheck } from '../request-checks';
import { CopyType } from '../request-kinds';
import { copiesOf } from './copies';
import { RequestListComponent } from './request-list.component';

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
  protected readonly copies = computed(() => {
    const product = this.product();
    return product ? copiesOf(product) : [];
  });

  ngOnInit(): void {
    this.analytics.push('pageview', 'view', 'Historial de solicitudes');
  }

  protected ask(key: CopyType): void {
    const { title } = this.copies().find((copy) => copy.key === key)!;
    const tell = () => this.analytics.push('Historial de solicitudes', 'click', title);
    // for chip replacements a tap is reported only when it leads on
    const isChip = key === 'chip_replacements';
    if (!isChip) tell();
    this.requestCheck.check(copyCheck(key, () => isChip && tell()));
  }
}
