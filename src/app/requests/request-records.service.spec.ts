import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SelectedProduct } from '../core/products/product-records';
import { OriginSystems, ProductTypes } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { RequestRecordsService, SummaryRequest } from './request-records.service';

it.each([false, true])(
  'after a change of product it keeps only a sent request (sent: %s)',
  (isSent) => {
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
    records.summary.store({ product, isSent } as SummaryRequest);
    expect(records.knowsRemaining(product)).toBe(true);

    expect(records.knowsRemaining(pick('14500002'))).toBe(false);
    expect(!!records.summary.current).toBe(isSent);
  },
);
