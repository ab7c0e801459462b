import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { beforeCatalogue } from './package-records';

/** Where "ENTENDIDO" leads: 0 no types or no catalogue of a line with a bill, 1 no other catalogue. */
const TARGETS: Readonly<Record<string, string>> = {
  0: '/intranet/summary',
  1: '/intranet/summary/package',
};

/** A step of buying a package has failed. */
@Component({
  selector: 'app-package-error',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header [type]="0" title="Paquetes" [backButton]="back" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/icon/svg/error_2.png" alt="" />
          <h2 class="mz-display">¡Oh no, algo sucedió!</h2>
          <p class="mz-lead">Inténtalo nuevamente</p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions"><ion-button (click)="onRedirect()">ENTENDIDO</ion-button></div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class PackageErrorComponent {
  readonly type = input.required<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  protected readonly back = beforeCatalogue(inject(ProductService).selectedProduct.current);

  protected async onRedirect(): Promise<void> {
    const target = TARGETS[this.type()];
    if (target) await this.nav.navigateForward(target, { replaceUrl: true });
    else if (!(await this.nav.pop())) await this.router.navigateByUrl(this.back);
  }
}
