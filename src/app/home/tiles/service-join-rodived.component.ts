import { Component, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { forkJoin, map, timer } from 'rxjs';
import { CardShowDelayMs } from '../../core/constants/home-cards';
import { WebPageCard } from './web-page-card';

const TITLE = 'Afiliarme';
/** The top-up widget says whether the line can join. */
const WIDGET = 8;

/** Invites prepaid lines to Rodived, which gives benefits for top-ups. */
@Component({
  selector: 'app-service-join-rodived',
  imports: [IonSkeletonText],
  template: `
    @if (isDeeplink) {
      <!-- the page of a link stays empty -->
    } @else if (isHiddenSkeleton()) {
      <div class="mz-card mz-row" aria-hidden="true">
        <ion-skeleton-text animated style="width: 44px; height: 44px" />
        <span>
          <ion-skeleton-text animated style="width: 72%; height: 16px" />
          <ion-skeleton-text animated style="width: 88%; height: 12px; margin-top: 8px" />
        </span>
        <ion-skeleton-text animated style="width: 24px; height: 24px" />
      </div>
    } @else if (canJoin) {
      <button class="mz-card mz-row" (click)="onNavigateTo()">
        <img
          class="mz-icon"
          data-size="tile"
          src="assets/quorvandix/home/app-service-join-rodived/icon-know-rodived.svg"
          alt=""
        />
        <span>
          <b>Conoce Rodived aquí</b>
          <small>Obtén más beneficios al recargar</small>
        </span>
        <img class="mz-icon" src="assets/quorvandix/home/arrow-left-line-small.svg" alt="" />
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceJoinRodivedComponent extends WebPageCard implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly isHiddenSkeleton = signal(true);
  protected canJoin = false;

  override ngOnInit(): void {
    const widget = this.selectedProduct.widgets?.find(({ widgetID }) => widgetID === WIDGET);
    this.canJoin = !!widget?.status;
    void this.gtmService.pushGTM('banner', 'view', 'unete a rodived', this.dimensions());
    super.ngOnInit();
    timer(CardShowDelayMs)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.isHiddenSkeleton.set(false));
  }

  override onNavigateTo(): void {
    this.setFirebaseDimensions('conoce_rodived_click');
    if (this.refusesNewLine()) return;
    if (!this.isDeeplink) {
      void this.gtmService.pushGTM('banner', 'click', TITLE, this.dimensions());
      this.swrveService.event('home_afiliarme');
    }
    const { identifier: phone } = this.selectedProduct;
    const about = { dimension4: TITLE };
    if (!phone) return this.openErrorModal(about);
    const reply$ = forkJoin([
      this.productService.getUrlAfiliacionDesa<{ url?: string }>({
        phone,
        searchBy: 'affiliation',
      }),
      timer(1000), // the customer sees where it leads
    ]).pipe(map(([reply]) => reply));
    this.openWebPage(TITLE, '/intranet/summary/view_afiliacion_desafiliacion', reply$, about);
  }
}
