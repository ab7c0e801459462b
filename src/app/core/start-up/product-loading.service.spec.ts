import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { CustomerService } from '../customer/customer.service';
import { ProductInventoryResponse } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { ProductLoadingService } from './product-loading.service';

const product = (identifier: string, order: number, status = 'active', productID = 9) => ({
  identifier,
  order,
  status,
  productID,
  productName: '',
});

describe('product loading', () => {
  const load = (reply: ProductInventoryResponse) => {
    const customers = TestBed.inject(CustomerService);
    vi.spyOn(customers, 'getAllProducts').mockReturnValue(of(reply));
    return TestBed.inject(ProductLoadingService).load();
  };

  beforeEach(() => {
    localStorage.setItem('MSALauthenticationFlow', 'document');
    localStorage.setItem('MSALdocumentNumber', '11111111');
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  });

  it.each([
    {
      case: 'the first active one, home services before lines',
      reply: {
        status: 'active',
        hogar: [product('home 2', 5), product('home 1', 4, 'suspended', 2)],
        mobile: [product('line', 1)],
      },
      chosen: 'home 2',
    },
    {
      case: 'the first by order when all are suspended',
      reply: {
        status: 'active',
        hogar: [product('home', 2, 'suspended')],
        mobile: [product('line', 1, 'suspended')],
      },
      chosen: 'line',
    },
    {
      case: 'the first one for an inactive customer',
      reply: { status: 'inactive', mobile: [product('b', 2), product('a', 1, 'suspended')] },
      chosen: 'a',
    },
  ])('chooses $case', async ({ reply, chosen }) => {
    await expect(load(reply)).resolves.toBe('home');
    expect(TestBed.inject(ProductService).selectedProduct.current?.identifier).toBe(chosen);
  });

  it('completes lines that were activated today, which come without their kind', async () => {
    await load({
      status: 'active',
      mobile: [product('new', 1, 'active', 0), product('other', 2, 'active', 0)],
      additionalData: [{ key: 'depth', value: '0' }],
    });
    const { selectedProduct, contractedProducts } = TestBed.inject(ProductService);
    const known = { productID: 9, selectorName: 'POST', isNewDischarge: true };
    expect(selectedProduct.current).toMatchObject(known);
    expect(contractedProducts.current).toMatchObject([known, known]);
  });

  it('leaves out a product without a number, and fails when no other is left', async () => {
    const damaged = { ...product('', 0), identifier: undefined! };
    await expect(load({ status: 'active', mobile: [damaged, product('line', 1)] })).resolves.toBe(
      'home',
    );
    expect(TestBed.inject(ProductService).contractedProducts.current).toHaveLength(1);
    await expect(load({ status: 'active', mobile: [damaged] })).resolves.toMatchObject({ type: 9 });
  });

  it.each([
    { case: 'a record without a number', selectedProduct: {} },
    { case: 'another kind of value', selectedProduct: 5 },
    { case: "another customer's line", selectedProduct: product('of somebody else', 1) },
    { case: 'damaged products beside it', contractedProducts: [5, product('line', 1)] },
  ])(
    'counts as not loaded when the phone has stored $case',
    async ({ selectedProduct, contractedProducts }) => {
      const loading = TestBed.inject(ProductLoadingService);
      await load({ status: 'active', mobile: [product('line', 1)] });
      TestBed.inject(ProductService).defaultValuesProducts(); // the app was closed
      expect(loading.isLoaded).toBe(true);
      if (selectedProduct) localStorage.setItem('selectedProduct', JSON.stringify(selectedProduct));
      else localStorage.setItem('contractedProducts', JSON.stringify(contractedProducts));
      expect(loading.isLoaded).toBe(false);
    },
  );

  it('keeps the stored customer when the products of the number cannot be loaded', async () => {
    const customers = TestBed.inject(CustomerService);
    await load({ status: 'active', mobile: [product('941000001', 1)] });
    const known = customers.selectedCustomer.current;
    localStorage.setItem('MSALauthenticationFlow', 'otp');
    localStorage.setItem('MSALphoneNumber', '941000001');
    vi.spyOn(customers, 'getInfoCustomerMobile').mockReturnValue(of({ firstName: 'Sofía' }));
    vi.spyOn(customers, 'getMobileProducts').mockReturnValue(throwError(() => ({ status: 500 })));
    await expect(TestBed.inject(ProductLoadingService).load()).resolves.toMatchObject({ type: 9 });
    expect(customers.selectedCustomer.current).toEqual(known);
  });

  it('finds out that a suspended line works again, also after a sign-in with its number', async () => {
    localStorage.setItem('MSALauthenticationFlow', 'otp');
    localStorage.setItem('MSALphoneNumber', '941000001');
    const line = product('941000001', 1, 'suspended');
    TestBed.inject(ProductService).setContractedProducts([line]);
    const ask = (status: string) => {
      const reply = { status: 'active', mobile: [product('941000001', 1, status)] };
      vi.spyOn(TestBed.inject(CustomerService), 'getMobileProducts').mockReturnValue(of(reply));
      return firstValueFrom(TestBed.inject(ProductLoadingService).worksByNow());
    };
    await expect(ask('suspended')).resolves.toBeNull();
    const store = await ask('active');
    store!();
    const { contractedProducts } = TestBed.inject(ProductService);
    expect(contractedProducts.current).toMatchObject([{ status: 'active' }]);
  });

  it('says when there are no services, and does not count a failed call as loaded', async () => {
    await expect(load({ status: 'active', mobile: [] })).resolves.toMatchObject({
      type: 2,
      extras: { documentNumber: '11111111' },
    });
    const customers = TestBed.inject(CustomerService);
    vi.spyOn(customers, 'getAllProducts').mockReturnValue(throwError(() => ({ status: 500 })));
    await expect(TestBed.inject(ProductLoadingService).load()).resolves.toMatchObject({
      type: 9,
      extras: 'MSPCH-500',
    });
    expect(localStorage.getItem('loginTime')).toBeNull();
  });
});
