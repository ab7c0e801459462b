import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { DebtPaymentService } from '../../core/products/debt-payment.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ActionSelectComponent } from './action-select.component';
import { SelectPanelComponent } from './select-panel.component';

it('an option of the panel moves the mark, tells its label and value, and closes the panel', async () => {
  const fixture = TestBed.createComponent(SelectPanelComponent<number>);
  const options = [
    { label: 'Uno', value: 1, isChecked: true },
    { label: 'Dos', value: 2, isChecked: false },
  ];
  fixture.componentRef.setInput('selectPanel', options);
  fixture.componentRef.setInput('selectShow', true);
  await fixture.whenStable();
  const told: unknown[] = [];
  fixture.componentInstance.getNameOp.subscribe((label) => told.push(label));
  fixture.componentInstance.newSelectOp.subscribe((value) => told.push(value));
  const buttons = (fixture.nativeElement as Element).getElementsByTagName('button');
  buttons[1].click();
  await fixture.whenStable();
  expect(told).toEqual(['Dos', 2]);
  expect(options.map(({ isChecked }) => isChecked)).toEqual([false, true]);
  expect(buttons).toHaveLength(0);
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
  const open = vi.spyOn(router, 'navigateByUrl').mockResolvedValue(true);
  const pay = vi.spyOn(TestBed.inject(DebtPaymentService), 'payDebts').mockResolvedValue();

  const fixture = TestBed.createComponent(ActionSelectComponent);
  fixture.detectChanges();
  (fixture.nativeElement as Element).querySelector('button')!.click();
  await fixture.whenStable();
  expect(dismiss).toHaveBeenCalledWith({ producto: product });
  expect(pay).toHaveBeenCalledTimes(Number(pays));
  expect(selectedProduct.value?.identifier).toBe(pays ? '987654321' : undefined);
  expect(open.mock.calls).toEqual(tops ? [['intranet/recharge']] : []);
});
