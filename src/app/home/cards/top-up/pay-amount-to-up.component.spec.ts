import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { ContentService } from '../../../core/content.service';
import { CustomerService } from '../../../core/customer/customer.service';
import { PageStateService } from '../../../core/page-state.service';
import { ContractedProduct, ProductWidget } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { PayAmountToUpComponent } from './pay-amount-to-up.component';

const record = (productID: number, identifier: string) =>
  ({ productID, identifier, status: 'active' }) as ContractedProduct;
const widgets = [{ name: 'PayAmountToUpComponent', widgetID: 8, status: true } as ProductWidget];
const prepaidBalance = { amount: 12.5, expirationDays: '2999-03-05' };

describe('top-up card', () => {
  let products: ProductService;
  const route = { snapshot: { paramMap: convertToParamMap({}) } };

  async function card(type?: string) {
    route.snapshot.paramMap = convertToParamMap(type ? { type, index: '0' } : {});
    const fixture = TestBed.createComponent(PayAmountToUpComponent);
    const text = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as Element).textContent.replace(/\s+/g, ' ').trim();
    };
    await text();
    return { fixture, text };
  }

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), { provide: ActivatedRoute, useValue: route }],
    });
    products = TestBed.inject(ProductService);
    products.setDataSelectedProduct(record(11, '1'), {
      widgets,
      balances: ['data'],
      debts: ['bill'],
    });
    TestBed.inject(CustomerService).setComponentsCreated(['app-balances']);
  });

  it('shows a balance that was stored before, and keeps the other data of the line', async () => {
    localStorage.setItem('infoServiceProductBalance', JSON.stringify({ prepaidBalance }));
    localStorage.setItem('infoServiceProductBalanceLine', '11 1');
    const { text } = await card();
    expect(await text()).toBe('Mi saldoS/ 12.50Expira el 05 de marzo Recargar');
    expect(products.selectedProduct.value).toMatchObject({
      balanceToUp: prepaidBalance,
      balances: ['data'],
      debts: ['bill'],
      widgets,
    });
  });

  it.each([
    [{ prepaidBalance: { amount: 0, expirationDays: '2999-03-05' } }, 'S/ 0.00 Recargar'],
    [{ prepaidBalance: { amount: 3, expirationDays: '2020-03-05' } }, 'S/ 3.00Expira el Expirado'],
    [{}, 'La opción Recargar no está disponible. Inténtalo más tarde.'],
  ])('%j shows "%s"', async (reply, shown) => {
    localStorage.setItem('infoServiceProductBalance', JSON.stringify({ prepaidBalance }));
    localStorage.setItem('infoServiceProductBalanceLine', '11 another line');
    const { text } = await card();
    expect(await text()).toBe('Mi saldo'); // still waits for the balance
    products.addSaldo(reply);
    expect(await text()).toContain(shown);
  });

  it("does not change the selected product when the card is about a bundle's line", async () => {
    products.setDataSelectedJxProduct2(record(11, '2'), widgets);
    const { text } = await card('mobile');
    products.addSaldo({ prepaidBalance });
    expect(await text()).toContain('S/ 12.50');
    expect(products.selectedProduct.value?.balanceToUp).toBeNull();
  });

  it('opens the top-up each time that the footer asks for it, but not for a link', async () => {
    const router = TestBed.inject(Router);
    const open = vi.spyOn(router, 'navigate').mockResolvedValue(true);
    const url = vi.spyOn(router, 'url', 'get').mockReturnValue('/intranet/deeplink/recarga');
    await card();
    const pageState = TestBed.inject(PageStateService);
    const check = vi.spyOn(TestBed.inject(ContentService), 'getStorage');
    pageState.setIsDeeplinkRecharge(true);
    expect(check).not.toHaveBeenCalled();
    url.mockReturnValue('/intranet/store');
    pageState.setIsDeeplinkRecharge(true);
    pageState.setIsDeeplinkRecharge(true);
    expect(check).toHaveBeenCalledTimes(2);
    await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(1));
    expect(open).toHaveBeenCalledWith(['/intranet/recharge'], { replaceUrl: true });
  });
});
