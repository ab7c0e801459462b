import { Component, computed, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { MainRoutes } from '../../core/constants/main-routes';
import { RouterService } from '../../core/navigation/router.service';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { isSignedInByNumber } from '../../core/session/by-number';
import { StorageService } from '../../core/storage/storage.service';
import { notePlanEntry } from '../../plans/parts/plan-entry';
import { HeaderComponent } from '../../shared/header/header.component';
import { HISTORY_MENU, informationOn, REGISTERED_REQUESTS } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestCheckService } from '../request-check.service';
import {
  addOnCancellationCheck,
  cancellationCheck,
  shortCancellationCheck,
  shortSuspensionCheck,
  suspensionCheck,
} from '../request-checks';
import { RequestRecordsService } from '../request-records.service';
import { menuEntries, MenuKey, usesLineForm } from './menu-entries';
import { RequestListComponent } from './request-list.component';

/** Menu of everything that a customer can ask for about the selected product. */
@Component({
  selector: 'app-assistance-request-options',
  imports: [HeaderComponent, IonContent, RequestListComponent],
  template: `
    <app-header title="Solicitudes" [backTo]="hub" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>¿Qué deseas hacer con tu servicio?</h2></div>
        <app-request-list [entries]="requests()" (picked)="goToRequest($event)" />
        <div class="mz-section"><h2>Visualiza el registro de tus solicitudes</h2></div>
        <app-request-list [entries]="registers()" (picked)="goToRequest($event)" />
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class RequestMenuPage implements OnInit {
  private readonly router = inject(Router);
  private readonly routerService = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly records = inject(RequestRecordsService);
  private readonly requestCheck = inject(RequestCheckService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$, {
    initialValue: null,
  });

  protected readonly hub = `/${MainRoutes.assistance}`;
  private readonly entries = computed(() => {
    const product = this.product();
    return product ? menuEntries(product, isSignedInByNumber(this.storage)) : [];
  });
  protected readonly requests = computed(() => this.entries().filter((entry) => !entry.isRegister));
  protected readonly registers = computed(() => this.entries().filter((entry) => entry.isRegister));

  ngOnInit(): void {
    this.analytics.log('solicitudes_linea_view');
    this.analytics.pushWithOrigin('pageview', 'view', 'Solicitudes de mi linea');
  }

  protected goToRequest(key: MenuKey): void {
    const { event, label } = this.entries().find((entry) => entry.key === key) ?? {};
    this.storage.setNewServiceID();
    if (event) this.analytics.log(event);
    const push = key === 'callsTraffic' ? 'push' : 'pushWithOrigin'; // the reports have no origin for this entry
    if (label) this.analytics[push]('Solicitudes de mi linea', 'click', label);
    this.actions[key]();
  }

  private readonly actions: Readonly<Record<MenuKey, () => void>> = {
    addNewLine: () => this.open(informationOn('new-phoneline')),
    changeNumber: () => this.open(informationOn('change-number')),
    contracts: () => this.open(['/extranet/download-of-contracts']),
    transferService: () => this.open(informationOn('relocation-request')),
    suspension: () => this.suspend(),
    cancelServiceAdditional: () => this.requestCheck.check(addOnCancellationCheck),
    makeClaim: () => this.open(informationOn('claim-making')),
    callsTraffic: () => this.open(['/extranet/calls-traffic']),
    cancellation: () => this.cancel(),
    modifyPostpago: () => void this.modifyBenefits(),
    registeredRequests: () => this.open(REGISTERED_REQUESTS),
    historyRequests: () => this.open([HISTORY_MENU]),
  };

  private open(commands: readonly unknown[]): void {
    void this.router.navigate([...commands]);
  }

  private suspend(): void {
    const product = this.product()!;
    // a link opens this menu for a suspended service, too
    if (product.isSuspend) void this.routerService.goToModalSuspension('Suspender servicio');
    else if (usesLineForm(product))
      this.requestCheck.check(
        shortSuspensionCheck((days) => this.records.daysLeft.store(days ?? null)),
      );
    else if (isMobileProduct(product)) this.open(informationOn('suspension-request'));
    else this.requestCheck.check(suspensionCheck());
  }

  private cancel(): void {
    const product = this.product()!;
    const check =
      usesLineForm(product) || isPrepaidProduct(product)
        ? shortCancellationCheck
        : cancellationCheck;
    this.requestCheck.check(check(() => this.analytics.log('view_stopper_orden_vuelo_bajas')));
  }

  private async modifyBenefits(): Promise<void> {
    await this.routerService.navigateValidatingSuspension(
      ['intranet/store/store-upselling-mobile/down'],
      'Cambiar mi plan',
      {},
      {
        name: 'Cambio de plan movil',
        origin: 'extranet/assistance-request-options',
        type: 'CARD',
      },
    );
    // notes where the store was entered, for its reports
    notePlanEntry(this.storage, {
      ep_format: 'card',
      ep_label: 'Modificar mis beneficios',
      ep_section: 'Solicitudes de mi linea',
      ep_type: 'genericos',
      ep_screen: 'Soporte',
    });
  }
}
