import { getGeneralParameter, keepGeneralParameters } from './general-parameter';
import { StorageService } from './storage/storage.service';

it.each([undefined, '', '{}'])('reads a parameter whose second text is %j', (value1) => {
  const storage = new StorageService();
  keepGeneralParameters(storage, [{ code: 'A', value: '{"body":"Ya casi"}', value1 }]);
  expect(getGeneralParameter(storage, 'A')?.value).toEqual({ body: 'Ya casi' });
});
