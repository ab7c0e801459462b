import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';
import { AuthenticationService } from './authentication.service';

it('a phone counts as registered for push messages only once the back end knows it', async () => {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const service = TestBed.inject(AuthenticationService);
  const register = () => {
    const registration = { mobileNumbers: ['9'], documentNumber: '1', device: 'ios' as const };
    service.registerFCM({ ...registration, token: 'push' }).subscribe({ error: () => undefined });
    return TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/v1/user'));
  };

  register().flush(null, { status: 500, statusText: 'no' });
  expect(service.getCurrentFcm()).toBeNull();

  const late = register();
  await TestBed.inject(AuthLoginNative2BeService).logout();
  if (!late.cancelled) late.flush(null);
  expect(service.getCurrentFcm()).toBeNull();

  register().flush(null);
  expect(service.getCurrentFcm()).toBe('push');
});
