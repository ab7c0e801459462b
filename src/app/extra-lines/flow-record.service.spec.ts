import { TestBed } from '@angular/core/testing';
import { CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import { FlowRecord } from './flow-record.service';

it('requests name the selected bundle, and another bundle starts with an empty record', () => {
  const bundle = (identifier: string, line: string) =>
    ({ productID: 1, identifier, phonesList: [{ identifier: line }] }) as SelectedProduct;
  const products = TestBed.inject(ProductService);
  TestBed.inject(CustomerService).setSelectedCustomer({
    ...CustomerService.defaultCustomer(),
    documentNumber: '51000001',
  });
  const record = TestBed.inject(FlowRecord);
  products.setDataSelectedProduct(bundle('first', '951000011'));
  record.keep({ joining: { phone: '951000022', customer: null } });
  products.setDataSelectedProduct(bundle('second', '951000033'));
  expect(record.holderFields()).toMatchObject({ documentNumber: '51000001', phoneJX: '951000033' });
  expect(record.current).toEqual({});
});
