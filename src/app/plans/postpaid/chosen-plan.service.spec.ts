import { TestBed } from '@angular/core/testing';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ChosenPlanService } from './chosen-plan.service';

it('has no list for a line when the stored one is for another line', () => {
  const products = TestBed.inject(ProductService);
  const pick = (identifier: string) =>
    products.setDataSelectedProduct({ productID: 11, identifier } as SelectedProduct);
  const service = TestBed.inject(ChosenPlanService);
  pick('911111111');
  service.keepList([]);
  expect(service.list).toEqual([]);
  pick('922222222');
  expect(service.list).toBeNull();
});
