import { TestBed } from '@angular/core/testing';
import { ReconnectionService } from './reconnection.service';

it('keeps the email address until another one is given, and lets the customer withdraw the consent', () => {
  const service = TestBed.inject(ReconnectionService);
  service.updateFormData({ email: 'a@b.pe', termsAccepted: true });
  service.updateFormData({ email: '' });
  expect(service.getFormData()).toMatchObject({ email: 'a@b.pe', termsAccepted: true });
  service.updateFormData({ termsAccepted: false });
  expect(service.getFormData().termsAccepted).toBe(false);
  service.reset();
  expect(service.getFormData().email).toBeNull();
});
