import { Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { tellLoadTime } from '../../core/analytics/load-time';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { PackageAnalytics } from './package-analytics.service';
import { PackageCatalogueService } from './package-catalogue.service';
import { CATEGORIES } from './package-categories';
import { PackageTypeItem } from './package-type';

/** Lists the categories of add-on packages. Each leads to its catalogue. */
@Component({
  selector: 'app-package',
  template: `
    <img class="banner" src="assets/img/package/banner-packages.svg" alt="" />
    <div class="mz-section"><h2>Tipos de paquetes</h2></div>
    @if (packages().length) {
      <div class="mz-card mz-list">
        @for (type of packages(); track type.porder) {
          <button class="mz-row" (click)="onRedirect(type)">
            @if (categories[type.porder]?.icon; as icon) {
              <img [src]="icon" width="32" height="32" alt="" />
            }
            <b>{{ type.ptype }}</b>
            <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .banner {
      width: 100%;
      aspect-ratio: 358 / 150;
      border-radius: var(--mz-r-card);
    }
  `,
})
export class PackageTypesComponent {
  /** "mobile" when the packages are for a line of the bundle. */
  readonly type = input<string>();

  private readonly router = inject(Router);
  private readonly productService = inject(ProductService);
  private readonly packageCatalogue = inject(PackageCatalogueService);
  private readonly cover = coverBelowHeader({ hasFooter: true });
  private readonly analytics = inject(PackageAnalytics);

  protected readonly categories = CATEGORIES;
  protected readonly packages = signal(this.packageCatalogue.packageAvailable.current ?? []);
  private isLoaded = false;

  constructor() {
    void this.analytics.tell(['pageview', 'view', 'Paquetes paso 1']);
    whileInView(() => (this.isLoaded ? undefined : this.getPackagesAvailable()));
    tellLoadTime('Paquetes paso 1');
    this.analytics.log('view_paso1_paquetes');
  }

  protected async onRedirect({ ptype, porder }: PackageTypeItem): Promise<void> {
    await this.analytics.tell(['Compra de Paquetes', 'click', ptype]);
    this.analytics.log(`paquetes_p1_click_${ptype}`);
    this.packageCatalogue.setPackageActivated(porder);
    const catalogue = ['intranet/summary/package/detail'];
    if (this.type() === 'mobile') catalogue.push('jx', 'mobile');
    await this.router.navigate(catalogue);
  }

  private getPackagesAvailable() {
    return this.cover(this.packageCatalogue.getPackages())
      .pipe(whilePicked(this.productService.picked$))
      .subscribe({
        next: (packageTypes) => {
          this.isLoaded = true;
          this.packages.set(packageTypes);
          this.packageCatalogue.setPackageAvailable(packageTypes);
        },
        error: (error: unknown) => {
          if (!isHandled(error)) void this.showError();
        },
      });
  }

  private async showError(): Promise<void> {
    const dimension4 = 'Tipos de paquetes';
    await this.analytics.tell(['pageview', 'view', 'Ups algo salió mal'], null, { dimension4 });
    const kind = isBundleProduct(this.productService.selectedProduct.current) ? 3 : 0;
    // in place of this page, which would ask again on the way back
    await this.router.navigate(['intranet/summary/package/error', kind], { replaceUrl: true });
  }
}
