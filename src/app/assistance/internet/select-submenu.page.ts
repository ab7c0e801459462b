import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { ServiceKinds } from '../fault-codes';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { DailyLimitComponent } from '../picker/daily-limit.component';
import { DiagnosisEntry } from '../picker/diagnosis-entry';
import { FaultProductComponent } from '../picker/fault-product.component';
import { TicketUseCase } from '../tickets/use-cases';

const FOLDER = 'assets/icon/svg/traza/submenu-internet/';

/** Problems with the internet, and the events of a tap on them. */
const PROBLEMS = [
  {
    key: TicketUseCase.WIFI,
    titulo: 'Tengo inconvenientes con el Wifi',
    img: `${FOLDER}submenu-internet-wifi.svg`,
    label: 'problemas wifi',
    event: 'inconvenientes_wifi_click',
  },
  {
    key: TicketUseCase.NO_NAVEGA,
    titulo: 'No tengo internet por cable de red',
    img: `${FOLDER}submenu-internet-nonavega-red.svg`,
    label: 'no puedo navegar',
    event: 'no_internet_red_click',
  },
  {
    key: TicketUseCase.LENTITUD,
    titulo: 'Mi red está lenta',
    img: `${FOLDER}submenu-internet-lentitud.svg`,
    label: 'mi red esta lenta',
    event: 'red_lenta_click',
  },
];

/** Asks what is wrong with the internet. */
@Component({
  selector: 'app-assistance-select-submenu',
  imports: [
    DailyLimitComponent,
    FaultProductComponent,
    HeaderComponent,
    IonContent,
    SpinnerComponent,
  ],
  template: `
    <app-header title="Internet" [backTo]="back" />
    <ion-content>
      @if (entry.isBusy()) {
        <app-spinner />
      }
      <main class="mz-page">
        <app-fault-product />
        <div class="mz-card mz-list">
          @for (problem of problems(); track problem.key) {
            <button class="mz-row" (click)="onClickOptionSubMenu(problem)">
              <img class="mz-icon" data-size="tile" [src]="problem.img" alt="" />
              <b>{{ problem.titulo }}</b>
              <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
            </button>
          }
        </div>
        @if (entry.isLimitReached()) {
          <app-daily-limit (gone)="entry.isLimitReached.set(false)" />
        }
      </main>
    </ion-content>
  `,
  providers: [DiagnosisEntry],
  host: { class: 'ion-page' },
})
export class SelectSubmenuPage {
  protected readonly entry = inject(DiagnosisEntry);
  private readonly record = inject(FaultRecordService);
  private readonly events = inject(FaultEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  protected readonly back = backTo(FaultPages.picker);
  protected readonly problems = signal(PROBLEMS);

  constructor() {
    whileInView(() => {
      const technology = this.productService.selectedProduct.current?.internetTechnology;
      // on fibre, the Wi-Fi is diagnosed together with the line
      const isFibre = technology === 'FTTH';
      this.problems.set(PROBLEMS.filter(({ key }) => !isFibre || key !== TicketUseCase.WIFI));
      this.record.write('technology', technology);
      this.record.write('usecase', null);
      this.entry.isBusy.set(false);
      this.tell('View_asistencia_internet');
    });
  }

  protected onClickOptionSubMenu({ key, label, event }: (typeof PROBLEMS)[number]): void {
    const product = this.productService.selectedProduct.current;
    if (this.entry.isBusy() || !product) return;
    const dimensions = { dimension5: product.productName };
    this.events.tagManager(this.events.internetCategory(), 'click', label, dimensions);
    this.tell(event);
    const start = FaultPages.internetStart + (product.internetTechnology === 'FTTH' ? '/GPON' : '');
    const customer = this.customerService.selectedCustomer.current;
    this.entry.enter(
      { product, customer, useCase: key, involvement: ServiceKinds.broadband },
      start,
    );
  }

  private tell(event: string): void {
    void this.analytics.report({ firebase: event + this.record.getTechnologySuffix() });
  }
}
