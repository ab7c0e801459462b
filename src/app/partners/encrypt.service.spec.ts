import { TestBed } from '@angular/core/testing';
import { EncryptService } from './encrypt.service';

// texts that openssl has encrypted with the keys of the local back end
it.each([
  ['', 'ed17310501c6ec53fb2c50f9f5196cac'],
  ['áéí', '8cb2d5662eb00c722788e895dfd60f88'],
  ['clave de Ñusta 1', 'd254e2230662a2016ebf68dc857b2b51ff220b4fcc14665dd03162c96a75807c'],
])('encrypts "%s" as the back end expects it', async (text, hex) => {
  const service = TestBed.inject(EncryptService);
  await expect(service.encryptText(text)).resolves.toBe(hex);
  await expect(service.decryptText(hex.toUpperCase())).resolves.toBe(text);
});

it('decrypts an empty text as empty, and refuses texts that it has not encrypted', async () => {
  const service = TestBed.inject(EncryptService);
  await expect(service.decryptText('')).resolves.toBe('');
  for (const text of ['zz', 'abc', 'https://partner.example/', 'ed17310501c6ec53fb2c50f9f5196cad'])
    await expect(service.decryptText(text)).rejects.toBeDefined();
});
