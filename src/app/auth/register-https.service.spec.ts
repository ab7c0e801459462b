import { TestBed } from '@angular/core/testing';
import { firstValueFrom, throwError } from 'rxjs';
import { HandledError } from '../core/api/handled-error';
import { RegisterHttpsService } from './register-https.service';

const refreshAfter = (error: Error) => {
  const service = TestBed.inject(RegisterHttpsService);
  vi.spyOn(service, 'getJsonGeneralParameter').mockReturnValue(throwError(() => error));
  return firstValueFrom(service.refreshGeneralParameters());
};

it('goes on when the parameters cannot be loaded, but not when an error page shows already', async () => {
  await expect(refreshAfter(new Error('500'))).resolves.toBeUndefined();
  await expect(refreshAfter(new HandledError('No network'))).rejects.toThrow('No network');
});
