import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { map, Unsubscribable } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { listOf, recordReply } from '../../core/api/record-reply';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../../shared/header/header.component';
import { InfoComponent } from '../../shared/notices/info.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestQueriesService } from '../request-queries.service';
import { ClientOrder, isStoreOrder, ordersQueryFor, requestCard } from './registered-request';

/** Lists the customer's requests and their state. The store's list has only what was bought there. */
@Component({
  selector: 'app-requests-history',
  imports: [HeaderComponent, InfoComponent, IonButton, IonContent],
  template: `
    <app-header
      [title]="isStore() ? 'Solicitudes de tienda' : 'Solicitudes'"
      [backTo]="back()"
      quiet
    />
    <ion-content>
      <main class="mz-page">
        <app-info message="Recuerda que tus solicitudes demoran unos minutos en mostrarse" />
        @if (cards().length) {
          <div class="mz-section"><h2>Historial de solicitudes</h2></div>
          @for (card of cards(); track $index) {
            <section class="mz-card">
              <h3>
                <img class="mz-icon" data-size="tile" [src]="card.icon" alt="" />
                {{ card.title }}
              </h3>
              <dl class="mz-facts">
                <div>
                  <dt>Estado:</dt>
                  <dd>{{ card.status }}</dd>
                </div>
                @for (row of card.rows; track $index) {
                  <div>
                    <dt>{{ row.label }}</dt>
                    <dd>{{ row.value }}</dd>
                  </div>
                }
              </dl>
            </section>
          }
        } @else if (hasFailed()) {
          <div class="mz-result">
            <img src="assets/icon/svg/error_2.png" alt="" />
            <h1 class="mz-display">¡Oh no, algo sucedió!</h1>
            <p class="mz-lead">Inténtalo nuevamente</p>
          </div>
        } @else if (orders()) {
          <div class="mz-result">
            <img src="assets/img/empty_question.svg" alt="" />
            <h1 class="mz-display">No tienes solicitudes pendientes</h1>
          </div>
        }
        <ion-button (click)="goHome()">Volver a mi línea</ion-button>
      </main>
    </ion-content>
  `,
  styles: `
    h3 {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
      font: var(--mz-strong);
      margin-bottom: var(--mz-2);
    }

    dl {
      gap: var(--mz-1);
    }

    dl * {
      font: var(--mz-small);
    }
  `,
  host: { class: 'ion-page' },
})
export class RequestsHistoryPage {
  /** True on the store's own routes. */
  readonly isStore = input(false);

  private readonly requests = inject(RequestQueriesService);
  private readonly productService = inject(ProductService);
  private readonly modalService = inject(ModalService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly cover = coverBelowHeader();
  protected readonly goHome = goHome();

  protected readonly orders = signal<readonly ClientOrder[] | null>(null);
  protected readonly hasFailed = signal(false);
  private readonly ownName = signal<string | undefined>(undefined);
  protected readonly cards = computed(() =>
    (this.orders() ?? [])
      .filter((order) => !this.isStore() || isStoreOrder(order))
      .map((order) => requestCard(order, this.ownName())),
  );
  protected readonly back = computed(() => (this.isStore() ? `/${MainRoutes.store}` : MENU));

  constructor() {
    whileInView(() => (this.orders() ? undefined : this.ask()));
  }

  private ask(): Unsubscribable | undefined {
    const product = this.productService.selectedProduct.current;
    if (!product) return undefined;
    const { request, form, ownName } = ordersQueryFor(product);
    this.ownName.set(ownName);
    this.hasFailed.set(false);
    this.analytics.pushWithOrigin('pageview', 'view', 'Solicitudes registradas');
    const orders$ = this.requests
      .getClientOrders<{ orders?: ClientOrder[] } | null>(request, form)
      .pipe(
        recordReply(),
        map((reply) => {
          if (!reply) throw new Error('The reply is empty.');
          return listOf(reply.orders);
        }),
      );
    return this.cover(orders$, { text: 'Espere un momento por favor ...' }).subscribe({
      next: (orders) => {
        this.orders.set(orders);
        this.report(orders.length > 0);
      },
      error: (error: unknown) => {
        if (isHandled(error)) return;
        this.hasFailed.set(true);
        this.report(false);
        void this.modalService.onOpenModal(ModalType.error);
      },
    });
  }

  private report(hasAny: boolean): void {
    const [some, none] = this.isStore()
      ? ['Solicitudes tienda', 'Solicitudes tienda - No hay pendientes']
      : ['Mi solicitudes', 'No tienes solicitudes pendientes']; // the reports have this spelling
    this.analytics.pushWithOrigin('pageview', 'view', hasAny ? some : none);
  }
}
