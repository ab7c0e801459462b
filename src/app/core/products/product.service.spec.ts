import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ContractedProduct } from './product-records';
import { ProductService } from './product.service';
import { SelectedProductService } from './selected-product.service';

const product = (identifier: string, productID = 9) =>
  ({ identifier, productID, status: 'active', productName: '' }) satisfies ContractedProduct;

let service: ProductService;
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  service = TestBed.inject(ProductService);
});

it("selects the customer's product again after a flow has worked on others", () => {
  service.setContractedProducts(['own', 'detour', 'new choice'].map((one) => product(one)));
  const choose = (identifier: string) => {
    service.setDataSelectedProduct(product(identifier));
    return service.getSelectedProduct();
  };
  const own = choose('own');
  service.verifyProductDefault(true, own);
  service.verifyProductDefault(true, choose('first detour'));
  choose('second detour');
  service.verifyProductDefault(false);
  expect(service.getSelectedProduct()?.identifier).toBe('own');
  choose('new choice');
  service.verifyProductDefault(false);
  expect(service.getSelectedProduct()?.identifier).toBe('new choice');
});

it.each([{}, product('gone'), { ...product('own'), productID: 11 }])(
  'does not return to a stored product that the customer does not have: %o',
  (stored) => {
    const former = { ...product('own'), status: 'suspended' as const };
    service.setContractedProducts([former, product('other')]);
    service.setDataSelectedProduct(product('other'));
    localStorage.setItem('selectedProductDefault', JSON.stringify(stored));
    service.verifyProductDefault(false);
    expect(service.getSelectedProduct()?.identifier).toBe('other');
    localStorage.setItem('selectedProductDefault', JSON.stringify(stored));
    service.verifyProductDefault(true, service.getSelectedProduct());
    service.setDataSelectedProduct(product('own'));
    service.verifyProductDefault(false);
    expect(service.getSelectedProduct()?.identifier).toBe('other');
  },
);

it('drops late data of a product that is no longer selected', () => {
  service.setDataSelectedProduct(product('first'));
  service.setDataSelectedProduct(product('second'));
  service.updateSelectedProduct(product('first'), { debts: ['late'] });
  service.updateSelectedProduct(product('second'), { balances: ['new'] });
  expect(service.selectedProduct.current).toMatchObject({
    identifier: 'second',
    debts: null,
    balances: ['new'],
  });
});

it('forgets the line that was chosen in a bundle when another product is selected', () => {
  const selected = TestBed.inject(SelectedProductService);
  const line = { ...product('987654321', 12), widgets: null, balances: null };
  service.setDataSelectedProduct(product('bundle', 1));
  selected.choosePart({ ...line, isSuspend: false, hasBO: false });
  expect(selected.currentProduct?.identifier).toBe('987654321');
  service.setDataSelectedProduct(product('own'));
  expect(selected.currentProduct?.identifier).toBe('own');
  service.setDataSelectedProduct(product('other bundle', 1));
  expect(selected.currentProduct).toBeNull();
});
