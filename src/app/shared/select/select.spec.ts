import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { ContractedProduct, SelectedJxLine } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ActionSelectComponent } from './action-select.component';
import { ProductSelectComponent } from './product-select.component';
import { SelectPanelComponent } from './select-panel.component';

it('choosing an option marks it, emits its label and value, and closes the panel', async () => {
  const fixture = TestBed.createComponent(SelectPanelComponent<number>);
  const options = [
    { label: 'Uno', value: 1, isChecked: true },
    { label: 'Dos', value: 2, isChecked: false },
  ];
  fixture.componentRef.setInput('selectPanel', options);
  fixture.componentRef.setInput('selectShow', true);
  await fixture.whenStable();
  const emitted: unknown[] = [];
  fixture.componentInstance.getNameOp.subscribe((label) => emitted.push(label));
  fixture.componentInstance.newSelectOp.subscribe((value) => emitted.push(value));
  const buttons = (fixture.nativeElement as Element).getElementsByTagName('button');
  buttons[1].click();
  await fixture.whenStable();
  expect(emitted).toEqual(['Dos', 2]);
  expect(options.map(({ isChecked }) => isChecked)).toEqual([false, true]);
  expect(buttons).toHaveLength(0);

  fixture.componentInstance.selectShow.set(true);
  await fixture.whenStable();
  buttons[2].click(); // the area beside the options
  await fixture.whenStable();
  expect(buttons).toHaveLength(0);
  expect(emitted).toHaveLength(2);
});

it.each([
  ['/intranet/summary', 9, false, false],
  ['/intranet/summary/receipt-list', 9, true, false],
  ['/intranet/summary/receipt-list', 11, false, true],
])('on %s a product of kind %i shows its bills: %s, tops up: %s', async (url, kind, pays, tops) => {
  const dismiss = vi.fn().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: { dismiss } }],
  });
  const product = { productID: kind, identifier: '987654321', status: 'active' };
  const { contractedProducts, selectedProduct } = TestBed.inject(ProductService);
  contractedProducts.next([product as ContractedProduct]);
  const router = TestBed.inject(Router);
  vi.spyOn(router, 'url', 'get').mockReturnValue(url);
  const payment = TestBed.inject(DebtPaymentService);
  const pay = vi.spyOn(payment, 'payDebts').mockResolvedValue();
  const topUp = vi.spyOn(payment, 'topUp').mockResolvedValue();

  const fixture = TestBed.createComponent(ActionSelectComponent);
  fixture.detectChanges();
  (fixture.nativeElement as Element).querySelector('button')!.click();
  await fixture.whenStable();
  expect(dismiss).toHaveBeenCalledWith({ producto: product });
  expect(pay).toHaveBeenCalledTimes(Number(pays));
  expect(selectedProduct.value?.identifier).toBe(pays || tops ? '987654321' : undefined);
  expect(topUp).toHaveBeenCalledTimes(Number(tops));
});

describe('selector', () => {
  const bundle = { productID: 1, identifier: 'JX-1', productName: 'Zelkoran Total' };
  const trio = { productID: 13, identifier: '14567890', productName: 'Vazu' };
  const line = { productID: 9, identifier: '987654321', productName: 'Postpago' };

  async function selector(inputs: Record<string, unknown>, product = line, isByCode = false) {
    localStorage.setItem('isLoginOTP', String(isByCode));
    const products = TestBed.inject(ProductService);
    products.setDataSelectedProduct({ ...product, status: 'suspended' });
    products.selectedJxProduct.next({ ...product, status: 'active' } as SelectedJxLine);
    const fixture = TestBed.createComponent(ProductSelectComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const emitted: unknown[] = [];
    const { showSelect, pointHeightEvent, setSelectName, optionChange } = fixture.componentInstance;
    for (const output of [showSelect, pointHeightEvent, setSelectName, optionChange])
      output.subscribe((value) => emitted.push(value));
    await fixture.whenStable();
    return { fixture, emitted, element: fixture.nativeElement as Element };
  }

  it.each([
    [{ type: 8 }, line, '987 654 321|Postpago (Suspendida o en baja)', []],
    [{ type: 5 }, line, '987 654 321|Postpago', [true]],
    [{ type: 5 }, bundle, 'Zelkoran Total|', [true]],
    [{ type: 6 }, bundle, 'JX-1|Zelkoran Total', []],
    [{ type: 6 }, trio, '14567890|Vazu', []],
    [{ type: 4, selectLabel: 'DNI' }, line, 'DNI|', [true, '0px']],
  ])('%j of %j shows "%s", and a tap emits %j', async (inputs, product, shown, emits) => {
    const { element, emitted } = await selector(inputs, product);
    const text = (tag: string) => element.querySelector(tag)!.textContent.trim();
    expect(`${text('b')}|${text('small')}`).toBe(shown);
    if (inputs.type !== 8) element.querySelector('button')?.click();
    expect(emitted).toEqual(emits);
  });

  it('offers no other product after a sign-in with the code of one line', async () => {
    const { element, emitted } = await selector({ type: 5 }, line, true);
    element.querySelector('button')!.click();
    expect(emitted).toEqual([]);
    expect(element.querySelector('.arrow')).toBeNull();
  });

  it('unfolds the options of its page', async () => {
    const selectList = [{ label: 'Uno', value: 1, isChecked: false }];
    const { fixture, element, emitted } = await selector({
      type: 3,
      selectList,
      optionName: 'Elige',
    });
    element.querySelector('button')!.click();
    await fixture.whenStable();
    await vi.waitFor(() => element.querySelector<HTMLElement>('li button')!.click());
    expect(emitted).toEqual(['Uno', 1]);
    await fixture.whenStable();
    expect(element.querySelector('li')).toBeNull();
  });
});
