import { provideHttpClient } from '@angular/common/http';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { PagesInView } from '../../../core/in-view';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { databasePlans } from '../database-plan';
import { DatabasePlansService } from '../database-plans.service';
import { RegulatedPlanListComponent } from './regulated-plan-list.component';
import { RegulatedPlanSummaryComponent } from './regulated-plan-summary.component';

it.each<[string, Type<unknown>, number]>([
  ['list', RegulatedPlanListComponent, 2],
  ['summary', RegulatedPlanSummaryComponent, 1],
])(
  'the %s of a regulated plan change asks for the plan that was picked',
  async (_, part, count) => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRouter([])] });
    const service = TestBed.inject(DatabasePlansService);
    const plans = databasePlans(
      [29.9, 39.9].map((price) => ({
        name: `Plan S/${price}`,
        aditionalData: [{ key: 'productID', value: '9' }],
      })),
    );
    vi.spyOn(service, 'load').mockReturnValue(of(plans));
    const request = vi.spyOn(service, 'request').mockReturnValue();
    const line = { productID: 9, identifier: '987654321' } as SelectedProduct;
    TestBed.inject(ProductService).setDataSelectedProduct(line);
    const fixture = TestBed.createComponent(part);
    const element = fixture.nativeElement as HTMLElement;
    TestBed.inject(PagesInView).pages.next([element]);
    await fixture.whenStable();
    const cards = element.querySelectorAll<HTMLElement>('app-regulated-plan-card .mz-row');
    expect(cards).toHaveLength(count);
    cards[0].click();
    await fixture.whenStable();
    element.querySelector<HTMLElement>('ion-button')!.click();
    expect(request).toHaveBeenCalledWith(plans[0]);
  },
);
