import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, of } from 'rxjs';
import { CustomerModel } from '../../core/customer/customer.service';
import { PagesInView } from '../../core/in-view';
import { ExternalService } from '../../core/products/external.service';
import { SelectedProduct } from '../../core/products/product-records';
import { BiometricValidationService } from '../biometric-validation.service';
import { BiometriaInicialPage } from './biometria-inicial.page';

const product = {
  productID: 2,
  identifier: '14567890',
  subProducts: [
    { productType: 'landline', publicId: 'L' },
    { productType: 'cableTv', publicId: 'T' },
  ],
} as SelectedProduct;
const customer = { documentType: 'DNI', documentNumber: '33333333' } as CustomerModel;

afterEach(() => vi.unstubAllGlobals());

it.each([
  { name: 'a scan', known: null, result: { salesId: 'AMM1', status: 'OK', traceId: 'T1' } },
  {
    name: 'an identity that is known already',
    known: { status: 'OLD', digitalIdentity: { status: 'completed' } },
    result: { salesId: null, status: 'OLD', traceId: '' },
  },
])('hands the offer the result of $name, once with the new address', async ({ known, result }) => {
  localStorage.clear();
  localStorage.setItem('selectedProduct', JSON.stringify(product));
  localStorage.setItem('customerModel', JSON.stringify(customer));
  localStorage.setItem('configComponent', '{"biometryTutorialShowed":true}');
  localStorage.setItem('changeEmailDisney', 'ana@example.com');
  localStorage.setItem('responseServicesMSI', '{"salesID":"old","townCenterType":"kept"}');
  const answer = JSON.stringify({ isSuccess: true, status: 'OK', data: '{"traceId":"T1"}' });
  vi.stubGlobal('pluginDoubles', {
    FaceScan: { startValidation: () => Promise.resolve({ answer }) },
  });
  const getSalesID = vi.fn(() => of({ uniqueCode: 'AMM1' }));
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: ExternalService, useValue: { getSalesID } }],
  });
  const service = TestBed.inject(BiometricValidationService);
  const getDigitalIdentity = vi.spyOn(service, 'getDigitalIdentity').mockReturnValue(of(known));
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);

  const fixture = TestBed.createComponent(BiometriaInicialPage);
  fixture.componentRef.setInput('flow', 'disney');
  const element = fixture.nativeElement as HTMLElement;
  TestBed.inject(PagesInView).pages.next([element]);
  await fixture.whenStable();
  if (!known) element.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledExactlyOnceWith('/intranet/disney'));

  expect(getDigitalIdentity).toHaveBeenCalledExactlyOnceWith('TDNI33333333');
  await expect(firstValueFrom(service.selectedBiometricResponseInfo)).resolves.toEqual({
    ...result,
    isSuccess: true,
    biometricId: 'TDNI33333333',
    email: 'ana@example.com',
  });
  expect(localStorage.getItem('changeEmailDisney')).toBeNull();
  expect(JSON.parse(localStorage.getItem('responseServicesMSI')!)).toEqual({
    salesID: known ? 'old' : 'AMM1',
    townCenterType: 'kept',
  });
});
