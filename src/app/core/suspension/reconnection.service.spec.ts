import { TestBed } from '@angular/core/testing';
import { ReconnectionService } from './reconnection.service';

it('a reactivation keeps its address until another is given, and takes a consent back', () => {
  const service = TestBed.inject(ReconnectionService);
  service.updateFormData({ email: 'a@b.pe', termsAccepted: true });
  service.updateFormData({ email: '' });
  expect(service.getFormData()).toMatchObject({ email: 'a@b.pe', termsAccepted: true });
  service.updateFormData({ termsAccepted: false });
  expect(service.getFormData().termsAccepted).toBe(false);
  service.reset();
  expect(service.getFormData().email).toBeNull();
});
