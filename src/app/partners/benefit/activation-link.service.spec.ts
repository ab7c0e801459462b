import { TestBed } from '@angular/core/testing';
import { EncryptService } from '../encrypt.service';
import { ActivationLinkService } from './activation-link.service';

it('each line keeps its own link', async () => {
  const links = TestBed.inject(ActivationLinkService);
  const lines = ['52000001-1', '52000001-2'];
  for (const line of lines) await links.keep(line, `https://video.example/${line}`);
  for (const line of lines) expect(await links.recall(line)).toBe(`https://video.example/${line}`);
  expect(await links.recall('52000001-3')).toBe('');
});

it('reads the only link that an earlier version has stored', async () => {
  const encrypted = await TestBed.inject(EncryptService).encryptText('https://video.example/');
  localStorage.setItem('encryptedLink', encrypted);
  const links = TestBed.inject(ActivationLinkService);
  expect(await links.recall('52000001-1')).toBe('https://video.example/');
});
