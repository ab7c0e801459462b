import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { ApiService } from '../api/api.service';
import { AuthToBeHttpService } from './auth-to-be-http.service';

it('sends one code for two taps, and one more for another customer or contact', () => {
  const execPostJsonWithHeadersLoginToBe = vi.fn(() => NEVER);
  const api = { setUrlExternallPathLoginToBe: vi.fn(), execPostJsonWithHeadersLoginToBe };
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: api }] });
  const service = TestBed.inject(AuthToBeHttpService);
  const taps = [
    ['11111111', 'family@example.com'],
    ['11111111', 'family@example.com'],
    ['22222222', 'family@example.com'],
    ['22222222', '987654321'],
  ];
  for (const [userId, mobilephoneormail] of taps)
    service.generateCodeOtp({ userId, mobilephoneormail, flagPIU: '0', typeMessage: 'EMAIL3' });
  expect(execPostJsonWithHeadersLoginToBe).toHaveBeenCalledTimes(3);
});
