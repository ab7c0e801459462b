import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BehaviorSubject, of, Subject, throwError } from 'rxjs';
import { PagesInView } from '../../core/in-view';
import { ModalService } from '../../core/modal/modal.service';
import { SessionEvents } from '../../core/session/session-events';
import { Phone } from '../../platform/phone';
import { LoginServiceToBe } from '../login-to-be.service';
import { OlderLoginPage } from './older-login.page';

const JWT = `.${btoa(JSON.stringify({ sub: '12345678', accessTokenAzure: 'a', refreshTokenAzure: 'r' }))}.`;

const loginDocument = vi.fn();
const secrets = new Map<string, string>();
let isEncrypted: boolean;

async function open() {
  vi.stubGlobal('pluginDoubles', {
    SecureStore: {
      open: () => (isEncrypted ? Promise.resolve() : Promise.reject(new Error('no screen lock'))),
      get: ({ key }: { key: string }) => Promise.resolve({ value: secrets.get(key) ?? null }),
      set: ({ key, value }: { key: string; value: string }) =>
        Promise.resolve(secrets.set(key, value)),
      remove: ({ key }: { key: string }) => Promise.resolve(secrets.delete(key)),
    },
  });
  const phone = {
    isNative: true,
    ready: () => Promise.resolve(),
    isAwake: new BehaviorSubject(true),
    resume: new Subject(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: Phone, useValue: phone },
      { provide: LoginServiceToBe, useValue: { loginDocument } },
    ],
  });
  const fixture = TestBed.createComponent(OlderLoginPage);
  const element = fixture.nativeElement as HTMLElement;
  TestBed.inject(PagesInView).pages.next([element]);
  await vi.waitFor(() => expect(element.querySelector('form')).toBeTruthy());
  const field = (label: string) =>
    [...element.querySelectorAll('label')].find(({ textContent }) => textContent.includes(label))!
      .control as HTMLInputElement;
  const fill = async (label: string, value: string, event = 'input') => {
    field(label).value = value;
    field(label).dispatchEvent(new Event(event));
    await fixture.whenStable();
  };
  const submit = async () => {
    element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await vi.waitFor(() => expect(loginDocument).toHaveBeenCalledOnce());
    await fixture.whenStable();
  };
  return { element, field, fill, submit };
}

beforeEach(() => {
  secrets.clear();
  isEncrypted = true;
  loginDocument.mockReset().mockReturnValue(of({ jwt: JWT }));
});
afterEach(() => vi.unstubAllGlobals());

const dni = { documentType: 'DNI', documentNumber: '12345678' };
const cex = { documentType: 'CEX', documentNumber: 'AB1234567' };
const cryptoKey = 'MTIzNDU2';

describe('the form remembers', () => {
  it.each([
    ['a DNI', dni, 'DNI', { tick: true, encrypted: true }, dni, { ...dni, cryptoKey }],
    ['a foreigner’s card', cex, 'CE', { tick: true, encrypted: true }, cex, { ...cex, cryptoKey }],
    ['no password in the plain store', dni, 'DNI', { tick: true, encrypted: false }, dni, null],
    ['nothing without the tick', dni, 'DNI', { tick: false, encrypted: true }, null, null],
  ])('%s', async (_, document, documentType, { tick, encrypted }, plain, secret) => {
    isEncrypted = encrypted;
    const { field, fill, submit } = await open();
    await fill('Tipo de documento', document.documentType, 'change');
    await fill('Número de documento', `${document.documentNumber}-`); // the field drops separators
    await fill('Contraseña', '123456');
    if (tick) field('Recordar').click();
    await submit();
    const userId = document.documentNumber;
    const sent = { documentType, userId, flagValidate: '1', password: '123456' };
    expect(loginDocument).toHaveBeenCalledExactlyOnceWith(sent);
    expect(JSON.parse(localStorage.getItem('authData') ?? 'null')).toEqual(plain);
    expect(JSON.parse(secrets.get('authData') ?? 'null')).toEqual(secret);
  });
});

describe('the form begins with', () => {
  it.each([
    ['the remembered data', dni, { ...dni, cryptoKey }, '123456'],
    ['no password of another document', dni, { ...cex, cryptoKey }, ''],
    [
      'a password that an earlier version left in the plain store',
      { ...dni, cryptoKey },
      null,
      '123456',
    ],
  ])('%s', async (_, plain, secret, password) => {
    localStorage.setItem('authData', JSON.stringify(plain));
    if (secret) secrets.set('authData', JSON.stringify(secret));
    const { field } = await open();
    expect(field('Número de documento').value).toBe('12345678');
    expect(field('Contraseña').value).toBe(password);
    expect(field('Recordar').checked).toBe(true);
    expect(JSON.parse(localStorage.getItem('authData')!)).toEqual(dni);
    expect(JSON.parse(secrets.get('authData')!)).toHaveProperty('cryptoKey', cryptoKey);
  });
});

it('sends no document that another way to sign in has locked', async () => {
  localStorage.setItem('authData', JSON.stringify({ ...dni, cryptoKey }));
  localStorage.setItem('lockedUsers', JSON.stringify({ 12345678: Date.now() + 300_000 }));
  const { element } = await open();
  const shown = vi.spyOn(TestBed.inject(ModalService), 'onOpenModal').mockResolvedValue();
  element.querySelector('form')!.dispatchEvent(new Event('submit'));
  await vi.waitFor(() => expect(shown).toHaveBeenCalledWith(expect.anything(), null, 'MSLD-423'));
  expect(loginDocument).not.toHaveBeenCalled();
});

it('stores a session only after an accepted password', async () => {
  const signedIn = vi.fn();
  localStorage.setItem('authData', JSON.stringify({ ...dni, cryptoKey }));
  localStorage.setItem('contractedProducts', '[{"identifier":"of another customer"}]');
  const { element, submit } = await open();
  TestBed.inject(SessionEvents).loginStatusChanged.subscribe(signedIn);
  loginDocument.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 400 })));
  await submit();
  await vi.waitFor(() => expect(element.textContent).toContain('no son correctos'));
  expect(signedIn).not.toHaveBeenCalled();

  loginDocument.mockClear();
  await submit();
  await vi.waitFor(() => expect(signedIn).toHaveBeenCalledExactlyOnceWith(true));
  expect(secrets.get('jwt_login_tobe')).toBe(JWT);
  expect(localStorage.getItem('contractedProducts')).toBeNull();
  expect(element.textContent).not.toContain('no son correctos');
});
