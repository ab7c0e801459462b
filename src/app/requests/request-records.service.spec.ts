import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SelectedProduct } from '../core/products/product-records';
import { OriginSystems, ProductTypes } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { FiledRequest, RequestRecordsService, SummaryRequest } from './request-records.service';

it('after a change of product it keeps only the request that the operator has', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const products = TestBed.inject(ProductService);
  const pick = (identifier: string) => {
    const home = { productID: ProductTypes.TRIO, identifier, originSystem: OriginSystems.QOST };
    products.setDataSelectedProduct(home as SelectedProduct);
    return home as SelectedProduct;
  };
  const product = pick('14500001');
  const records = TestBed.inject(RequestRecordsService);
  records.remaining.store({ home: {} });
  records.summary.store({ product } as SummaryRequest);
  records.filed.store({ product } as FiledRequest);
  expect(records.knowsRemaining(product)).toBe(true);

  expect(records.knowsRemaining(pick('14500002'))).toBe(false);
  expect(records.summary.current).toBeNull();
  expect(records.filed.current).not.toBeNull();
});
