import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../core/constants/main-routes';
import { StoreRoutes } from '../../core/constants/routes';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SafePipe } from '../../shared/pipes/safe.pipe';
import { isPartnerTerms, termsPage } from './terms-pages';

/** Where "Cancelar" leads back to the page that asked; all others ask on the purchase's summary. */
const ASKED_BELOW = ['upselling-postpago', 'upselling', 'package-postpago'];

/** Terms of a purchase. The page that opened it hears the answer from `ProductService`. */
@Component({
  selector: 'app-store-contract',
  imports: [HeaderComponent, IonButton, IonFooter, SafePipe],
  template: `
    <app-header [type]="4" title="Términos y condiciones" />
    <main>
      <iframe
        title="Términos y condiciones"
        sandbox="allow-same-origin allow-scripts allow-forms"
        [src]="address() | safe"
      ></iframe>
    </main>
    <ion-footer>
      @if (isPartner()) {
        <div class="mz-actions">
          <ion-button (click)="onAcceptContract()">Entendido</ion-button>
        </div>
      } @else {
        <div class="mz-actions" data-two>
          <ion-button fill="outline" (click)="onRejectContract()">Cancelar</ion-button>
          <ion-button (click)="onAcceptContract()">Aceptar</ion-button>
        </div>
      }
    </ion-footer>
  `,
  styles: `
    main {
      flex: 1;
      margin: var(--mz-4) var(--mz-4) 0;
      border-radius: var(--mz-r-card);
      background: var(--mz-surface);
      overflow: hidden;
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreContractPage {
  readonly type = input.required<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly productService = inject(ProductService);

  protected readonly address = computed(() => termsPage(this.type()));
  protected readonly isPartner = computed(() => isPartnerTerms(this.type()));

  protected onAcceptContract(): void {
    const type = this.type();
    if (type === 'promociones-zunfo') this.productService.setIsAcceptPromotionZunfo(true);
    else if (type.startsWith('promociones-')) this.productService.setIsAcceptPromotionDisney(true);
    else this.productService.setIsAcceptContract(true);
    void this.goBack();
  }

  protected onRejectContract(): void {
    this.productService.setIsAcceptContract(false);
    if (ASKED_BELOW.includes(this.type())) void this.goBack();
    else void this.router.navigate([MainRoutes.store, StoreRoutes.summary, this.type()]);
  }

  private async goBack(): Promise<void> {
    if (!(await this.nav.pop()))
      await this.nav.navigateForward(MainRoutes.home, { replaceUrl: true });
  }
}
