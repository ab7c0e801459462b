import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, of, ReplaySubject } from 'rxjs';
import { PagesInView } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { ExternalService } from '../../orders/external.service';
import { DigitalIdentityRecord } from '../biometric-records';
import { BiometricValidationService } from '../biometric-validation.service';
import { BiometriaInicialPage } from './biometria-inicial.page';

const PASSED = JSON.stringify({ isSuccess: true, status: 'OK', data: '{"traceId":"T1"}' });

/** Opens the page. `known`: what the gateway knows of the customer's identity. */
async function open(known: DigitalIdentityRecord | null) {
  const answer$ = new ReplaySubject<{ answer: string }>(1);
  const startValidation = vi.fn(() => firstValueFrom(answer$));
  vi.stubGlobal('pluginDoubles', { FaceScan: { startValidation } });
  const getSalesID = () => of({ uniqueCode: 'AMM1' });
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
  const validate = () => element.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  const finish = () => answer$.next({ answer: PASSED });
  return { service, getDigitalIdentity, navigate, validate, startValidation, finish };
}

beforeEach(() => {
  const subProducts = [
    { productType: 'landline', publicId: 'L' },
    { productType: 'cableTv', publicId: 'T' },
  ];
  const stored = {
    selectedProduct: { productID: 2, identifier: '14567890', subProducts },
    customerModel: { documentType: 'DNI', documentNumber: '33333333' },
    configComponent: { biometryTutorialShowed: true },
    responseServicesMSI: { of: '2 14567890', salesID: 'old', townCenterType: 'kept' },
  };
  localStorage.clear();
  for (const [key, value] of Object.entries(stored))
    localStorage.setItem(key, JSON.stringify(value));
  localStorage.setItem('changeEmailDisney', 'ana@example.com');
});
afterEach(() => vi.unstubAllGlobals());

it.each([
  {
    name: 'a scan',
    known: null,
    result: { salesId: 'AMM1', status: 'OK', traceId: 'T1' },
    sale: 'AMM1',
  },
  {
    name: 'an identity that is known already',
    known: { status: 'OLD', digitalIdentity: { status: 'completed' } },
    result: { salesId: null, status: 'OLD', traceId: '' },
    sale: 'old',
  },
])('the offer gets the result of $name and the new address', async ({ known, result, sale }) => {
  const { service, getDigitalIdentity, navigate, validate, finish } = await open(known);
  if (!known) validate();
  finish();
  await vi.waitFor(() =>
    expect(navigate).toHaveBeenCalledExactlyOnceWith('/intranet/disney', { replaceUrl: true }),
  );

  expect(getDigitalIdentity).toHaveBeenCalledExactlyOnceWith('TDNI33333333');
  await expect(firstValueFrom(service.selectedBiometricResponseInfo)).resolves.toEqual({
    ...result,
    isSuccess: true,
    biometricId: 'TDNI33333333',
    email: 'ana@example.com',
  });
  expect(localStorage.getItem('changeEmailDisney')).toBeNull();
  const sold = JSON.parse(localStorage.getItem('responseServicesMSI')!) as unknown;
  expect(sold).toMatchObject({ salesID: sale, townCenterType: 'kept' });
});

it('opens no page when a scan ends after its page was left', async () => {
  const { navigate, validate, startValidation, finish } = await open(null);
  const spinner = TestBed.inject(ExternalSpinnerService);
  validate();
  await vi.waitFor(() => expect(startValidation).toHaveBeenCalled());
  expect(spinner.isSpinnerShowing()).toBe(true);
  TestBed.inject(PagesInView).pages.next([]);
  expect(spinner.isSpinnerShowing()).toBe(false);
  finish();
  await new Promise((resolve) => setTimeout(resolve));
  expect(navigate).not.toHaveBeenCalled();
});

it('two quick taps start one scan: each failed one costs an attempt', async () => {
  const { validate, startValidation } = await open(null);
  validate();
  validate();
  await vi.waitFor(() => expect(startValidation).toHaveBeenCalled());
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(startValidation).toHaveBeenCalledOnce();
});
