import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { AuthToBeHttpService } from './auth-to-be-http.service';

it('sends one code for two taps, and one more for another customer or contact', () => {
  const service = TestBed.inject(AuthToBeHttpService);
  const post = vi.spyOn(service, 'post').mockReturnValue(NEVER);
  for (const [userId, mobilephoneormail] of [
    ['11111111', 'family@example.com'],
    ['11111111', 'family@example.com'],
    ['22222222', 'family@example.com'],
    ['22222222', '987654321'],
  ])
    service.generateCodeOtp({ userId, mobilephoneormail, flagPIU: '0', typeMessage: 'EMAIL3' });
  expect(post).toHaveBeenCalledTimes(3);
});
