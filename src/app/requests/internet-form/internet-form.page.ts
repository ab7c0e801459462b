import { Component, computed, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { InternetFormType, REQUEST_KINDS } from '../request-kinds';
import { RequestRecordsService, Scope } from '../request-records.service';
import { scopeDimension } from '../scope-labels';
import { InternetFormComponent } from './internet-form.component';

/** Holds the form for the product that is selected when the page opens. */
@Component({
  selector: 'app-internet-form-page',
  imports: [InternetFormComponent, HeaderComponent],
  template: `
    <app-header [title]="kinds[type()].title" [backTo]="menu" quiet />
    @if (product) {
      <app-internet-form [type]="type()" [scope]="scope()" [product]="product" />
    }
  `,
  host: { class: 'ion-page' },
})
export class InternetFormPage implements OnInit {
  /** Route parameters: the request, and how much of the service it is for. */
  readonly type = input.required<InternetFormType>();
  readonly cancellationType = input('');

  private readonly router = inject(Router);
  private readonly records = inject(RequestRecordsService);
  private readonly analytics = inject(RequestAnalyticsService);
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly kinds = REQUEST_KINDS;
  protected readonly menu = MENU;
  protected readonly scope = computed<Scope>(() =>
    this.cancellationType() === 'partial' ? 'partial' : 'all',
  );

  constructor() {
    whileInView(() => {
      const { product } = this;
      if (product && this.scope() === 'partial' && !this.records.knowsRemaining(product))
        void this.router.navigateByUrl(MENU, { replaceUrl: true }); // opened by its address: the plans are not known
    });
  }

  ngOnInit(): void {
    if (this.type() === 'cancellation')
      this.analytics.pushWithOrigin(
        'pageview',
        'view',
        'Baja-Seleccionar motivo',
        scopeDimension(this.scope()),
      );
  }
}
