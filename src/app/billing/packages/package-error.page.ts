import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { onePageBack } from '../../core/navigation/one-page-back';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { beforeCatalogue, UNANSWERED } from './package-records';

/**
 * Where "ENTENDIDO" leads: 0 no types or no catalogue of a line with a bill, 1 no other catalogue. What may
 * have been bought shows on the home.
 */
const TARGETS: Readonly<Record<string, string>> = {
  0: `/${MainRoutes.home}`,
  1: '/intranet/summary/package',
  [UNANSWERED]: `/${MainRoutes.home}`,
};

/** A step of buying a package has failed. */
@Component({
  selector: 'app-package-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente']"
    >
      <app-header
        title="Paquetes"
        [backTo]="type() === unanswered ? home : undefined"
        [below]="back"
      />
      <ion-button (click)="onRedirect()">ENTENDIDO</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class PackageErrorComponent {
  readonly type = input.required<string>();

  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly router = inject(Router);
  private readonly goHome = goHome();
  protected readonly unanswered = UNANSWERED;
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly back = beforeCatalogue(inject(ProductService).selectedProduct.current);

  constructor() {
    onBackKey((next) => {
      if (this.type() === UNANSWERED) void this.goHome();
      else next();
    });
  }

  protected async onRedirect(): Promise<void> {
    const target = rowOf(TARGETS, this.type());
    if (target) await this.nav.navigateForward(target, { replaceUrl: true });
    else if (!(await this.onePageBack())) await this.router.navigateByUrl(this.back);
  }
}
