import { TestBed } from '@angular/core/testing';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { SelectListComponent } from './select-list.component';

const product = (productID: number, identifier: string, more = {}) =>
  ({ productID, identifier, productName: 'Plan', status: 'active', ...more }) as ContractedProduct;

it('offers every product but the selected one, also after another was selected', async () => {
  const products = TestBed.inject(ProductService);
  const bundle = product(1, '11111111', { phonesList: [product(12, '911111111')] });
  const line = product(9, '987654321', { status: 'suspended' });
  const landline = product(6, '44123456');
  products.contractedProducts.next([bundle, line, landline]);
  products.setDataSelectedProduct(landline);
  const fixture = TestBed.createComponent(SelectListComponent);
  const rows = async () => {
    await fixture.whenStable();
    const buttons = [...(fixture.nativeElement as Element).querySelectorAll('button')];
    return buttons.map((button) => button.textContent.replace(/\s+/g, ' ').trim());
  };
  expect(await rows()).toEqual(['Zelkoran Total', '987 654 321Plan Línea suspendida o en baja']);
  products.setDataSelectedProduct(line);
  expect(await rows()).toEqual(['Zelkoran Total', '(44)123456Plan']);
});
