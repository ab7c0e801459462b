import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of, Subject, throwError } from 'rxjs';
import { PagesInView } from '../../core/in-view';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { SmsReceiver } from '../../platform/sms-receiver';
import { AuthToBeService } from '../auth-to-be.service';
import { RegisterHttpsService } from '../register-https.service';
import { InputSmsCodeComponent } from './input-sms-code.component';
import { InputValidationEmailComponent } from './input-validation-email.component';
import { InputValidationPhoneNumberComponent } from './input-validation-phone-number.component';
import { ListOptionsSendCodeSecurityComponent } from './list-options-send-code-security.component';

const generateCodeOtp = vi.fn();
const loginOTP = vi.fn();
const validateUser = vi.fn();
const owner = { documentType: 'DNI', documentNumber: '12121212' };

function place<T>(step: Type<T>, url: string, inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { url, parseUrl: () => ({ queryParams: {} }) } },
      { provide: AuthToBeHttpService, useValue: { generateCodeOtp, loginOTP } },
      { provide: RegisterHttpsService, useValue: { validateUser } },
    ],
  });
  TestBed.inject(PagesInView).pages.next([document]);
  const fixture = TestBed.createComponent(step);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  return { step: fixture.componentInstance, element: fixture.nativeElement as HTMLElement };
}

it('sends one code at a time, and disables back in a recovery meanwhile', async () => {
  const sending = new Subject<object>();
  generateCodeOtp.mockReturnValue(sending);
  const options = [
    { label: '987 654 ***', value: '987654321', type: 'phone', flagOriginLine: '3' },
    { label: 'luc*****@example.com', value: 'lucia@example.com', type: 'mail' },
  ];
  const { step, element } = place(
    ListOptionsSendCodeSecurityComponent,
    '/auth-tobe/password-recover/flow',
    { options },
  );
  const results: unknown[] = [];
  step.backButtonAction.subscribe((isDisabled) => results.push(isDisabled));
  step.getSelectItemOptionsVerification.subscribe(({ as }) => results.push(as));
  const [line, address] = element.querySelectorAll('button');

  line.click();
  address.click();
  await vi.waitFor(() => expect(generateCodeOtp).toHaveBeenCalledOnce());
  expect(generateCodeOtp).toHaveBeenCalledWith(
    expect.objectContaining({
      mobilephoneormail: '987654321',
      typeMessage: 'SMSC3',
      typeLine: '1',
    }),
  );
  sending.error({ status: 500 });
  expect(results).toEqual([true, 'failed', false]);

  generateCodeOtp.mockReturnValue(of({}));
  address.click();
  await vi.waitFor(() => expect(results.slice(3)).toEqual([true, 'accepted', false]));
  expect(generateCodeOtp).toHaveBeenLastCalledWith(
    expect.objectContaining({ typeMessage: 'EMAIL3', typeLine: '0' }),
  );
});

it.each([
  ['untouched', undefined, 'lucia@example.com'],
  ['edited around the hidden part', 'luc****@example.com', null],
  ['replaced', 'quispe@example.com', 'quispe@example.com'],
])('checks the full e-mail address, never the masked one: %s', (_, typed, checked) => {
  validateUser.mockReturnValue(throwError(() => ({ status: 400, error: { responseCode: '202' } })));
  const { step, element } = place(InputValidationEmailComponent, '/auth-tobe/mail-recover/step-1', {
    dataUser: { document: owner },
    email: 'lucia@example.com',
  });
  const results: unknown[] = [];
  step.sendValueEmail.subscribe((result) => results.push(result));
  const field = element.querySelector('input')!;
  expect(field.value).toBe('luci****@example.com');
  if (typed) {
    field.value = typed;
    field.dispatchEvent(new Event('input'));
  }
  element.querySelector('form')!.dispatchEvent(new Event('submit'));
  if (!checked) return expect(validateUser).not.toHaveBeenCalled(); // no valid address
  expect(validateUser).toHaveBeenLastCalledWith(
    expect.objectContaining({ mailUser: checked, validationType: '2' }),
  );
  expect(results).toEqual([{ as: 'refused', reason: 'registeredEmail', email: checked }]);
});

it('typing an unknown number in between does not reset the count of codes for the first one', async () => {
  const { element } = place(InputValidationPhoneNumberComponent, '/auth-tobe/login/user', {});
  const ask = async (number: string) => {
    const field = element.querySelector('input')!;
    field.value = number;
    field.dispatchEvent(new Event('input'));
    generateCodeOtp.mockClear();
    element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await vi.waitFor(() => expect(generateCodeOtp).toHaveBeenCalledOnce());
  };
  const counted = () => localStorage.getItem('SmsBlockingTimeloginusuario');
  generateCodeOtp.mockReturnValue(of({}));
  await ask('987654321');
  await ask('987654321');
  expect(counted()).toBe('1');
  generateCodeOtp.mockReturnValue(throwError(() => ({ status: 400 })));
  await ask('900000000');
  generateCodeOtp.mockReturnValue(of({}));
  await ask('987654321');
  expect(counted()).toBe('2');
});

it('an older code that comes late in a message costs no try: the customer has not typed it', async () => {
  localStorage.clear();
  const messages$ = new Subject<string>();
  TestBed.overrideProvider(SmsReceiver, { useValue: { messages$ } });
  loginOTP.mockReturnValue(throwError(() => ({ status: 400, error: { responseCode: '201' } })));
  const { element } = place(InputSmsCodeComponent, '/auth-tobe/login/user', {
    description: '987654321',
    dataUser: { document: null, phoneNumber: '987654321' },
  });
  const counted = () => localStorage.getItem('SmsBlockingTimeloginusuario');
  loginOTP.mockClear();
  messages$.next('Mi Zelkoran: tu código 4321');
  await vi.waitFor(() => expect(loginOTP).toHaveBeenCalledOnce());
  expect(counted()).toBeNull();
  const field = element.querySelector('input')!;
  field.value = '4322';
  field.dispatchEvent(new Event('input'));
  expect(counted()).toBe('1');
});

it('the right code lifts the lock that one code too many has set', () => {
  const user = { document: null, phoneNumber: '987654321' };
  loginOTP.mockReturnValue(of({ jwt: '' }));
  const { element } = place(InputSmsCodeComponent, '/auth-tobe/login/user', {
    description: user.phoneNumber,
    dataUser: user,
  });
  const limits = TestBed.inject(AuthToBeService);
  limits.lockUser(user.phoneNumber, Date.now() + 60_000);
  expect(limits.isUserLocked(user)).toBe(true);
  const field = element.querySelector('input')!;
  field.value = '1234';
  field.dispatchEvent(new Event('input'));
  expect(limits.isUserLocked(user)).toBe(false);
});
