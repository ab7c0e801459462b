import { afterNextRender, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { links } from '../../../environments/links';
import { BONUSES } from '../../club/way-to-bonuses';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { CustomerService } from '../../core/customer/customer.service';
import { RouterService } from '../../core/navigation/router.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { bundlePart } from '../bundle-part';
import { PictureSlidesComponent } from '../cards/banner/picture-slides.component';
import { Custozcss } from './custozcss';
import { ShadowRootCustomDirective } from './shadow-root-custom.directive';

const TITLE = 'Beneficios Zelkoran';
const { item_native, item_inner } = Custozcss.full_product.item;

/** Asks which part of the bundle gets the gift. */
@Component({
  selector: 'app-jx-blindaje',
  imports: [
    HeaderComponent,
    IonContent,
    IonItem,
    CellphonePipe,
    PictureSlidesComponent,
    ShadowRootCustomDirective,
  ],
  templateUrl: './jx-blindaje.page.html',
  styleUrl: './jx-blindaje.page.scss',
  host: { class: 'ion-page' },
})
export class JxBlindajePage {
  private readonly router = inject(RouterService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly loadTime = loadTime();

  protected readonly title = TITLE;
  protected readonly flush = item_native + item_inner;
  private readonly bundle = this.productService.selectedProduct.current!;
  protected readonly lines = this.bundle.phonesList ?? [];
  protected readonly banner = [
    { imageUrl: `${links.servicesSite}/app-convergente/blindaje-jx.jpg` },
  ];

  constructor() {
    afterNextRender(() => void this.initDefaults());
  }

  /** Opens the gift for a mobile line; without `line`, for the services at home. */
  protected async choose(line?: ContractedProduct): Promise<void> {
    await this.report('Beneficio Zelkoran JX', 'click', line ? 'regalo móvil' : 'regalo hogar');
    const { identifier: mobile } = line ?? bundlePart(this.bundle)!;
    await this.router.navigate([BONUSES], {
      queryParams: { mobile },
      replaceUrl: true,
    });
  }

  private async initDefaults(): Promise<void> {
    const dimension1 = this.customer?.documentNumber;
    await this.loadTime('Seleccionar beneficio', { dimension1 });
    await this.report('pageview', 'view', 'Seleccionar beneficio');
  }

  private report(category: string, action: string, label: string): Promise<void> {
    const dimension1 = this.customer?.documentNumber;
    return this.analytics.report({ product: null, gtm: [category, action, label, { dimension1 }] });
  }
}
