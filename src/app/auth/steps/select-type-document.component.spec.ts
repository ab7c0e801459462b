import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { of } from 'rxjs';
import { PagesInView } from '../../core/in-view';
import { FlowStateStore } from '../flow-state.store';
import { LoginServiceToBe } from '../login-to-be.service';
import { RegisterHttpsService } from '../register-https.service';
import { DocumentResult } from '../sign-in-records';
import { SelectTypeDocumentComponent } from './select-type-document.component';

const validateUser = vi.fn(() => of({ fullName: 'Ana Paz' }));

/** Opens the step at an address. `results` collects what the step reports. */
async function open(address: string, isAutomatic = false) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      FlowStateStore,
      { provide: LoginServiceToBe, useValue: { loginDocument: () => of({}) } },
      {
        provide: RegisterHttpsService,
        useValue: { validateUser, refreshGeneralParameters: () => of(undefined) },
      },
    ],
  });
  await TestBed.inject(Router).navigateByUrl(address);
  const step = TestBed.createComponent(SelectTypeDocumentComponent);
  const results: DocumentResult[] = [];
  step.componentRef.setInput('validateUserAutomatic', isAutomatic);
  step.componentInstance.sendValuesDocument.subscribe((result) => results.push(result));
  TestBed.inject(PagesInView).pages.next([step.nativeElement as Node]);
  await step.whenStable();
  return { step, results };
}

beforeEach(() => {
  validateUser.mockClear();
});

it('an accepted document removes the data of an earlier recovery', async () => {
  const { step, results } = await open('/auth-tobe/login/owner');
  const flowState = TestBed.inject(FlowStateStore);
  flowState.setState({
    documentType: 'DNI',
    documentNumber: '11111111',
    phoneNumber: '987654321',
    toPasswordStep: 'step-2',
  });
  const element = step.nativeElement as HTMLElement;
  const number = element.querySelector('input')!;
  number.value = '22.222-222';
  number.dispatchEvent(new Event('input'));
  element.querySelector('form')!.dispatchEvent(new Event('submit'));
  await step.whenStable();
  const document = { documentType: 'DNI', documentNumber: '22222222' };
  expect(results).toEqual([{ as: 'accepted', response: { document } }]);
  expect(flowState.state).toEqual(document);
});

it.each([
  ['at once', 0, 'accepted', 1],
  ['not while a lock runs', 10 * 60_000, 'locked', 0],
])('checks a document that the address brings %s', async (_, lock, as, calls) => {
  localStorage.setItem('SmsBlockingTimeregistrotitular', String(lock && Date.now() + lock));
  const { results } = await open(
    '/auth-tobe/register/owner?stepOrigin=1&typeDocument=CE&document=001234567',
    true,
  );
  const document = { documentType: 'CE', documentNumber: '001234567' };
  expect(results).toMatchObject([{ as, response: { document } }]);
  expect(results[0]).not.toHaveProperty('consentValue');
  expect(validateUser).toHaveBeenCalledTimes(calls);
});
