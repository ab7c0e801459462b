import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { beforeCatalogue } from './package-records';

/** Where "ENTENDIDO" leads: 0 no types or no catalogue of a line with a bill, 1 no other catalogue. */
const TARGETS: Readonly<Record<string, string>> = {
  0: '/intranet/summary',
  1: '/intranet/summary/package',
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
      <app-header [type]="0" title="Paquetes" [backButton]="back" />
      <ion-button (click)="onRedirect()">ENTENDIDO</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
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
