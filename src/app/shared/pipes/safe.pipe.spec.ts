import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { SafePipe } from './safe.pipe';

it.each([
  ['https://pay.example/?a=1&b=2', 'https://pay.example/?a=1&b=2'],
  ['javascript:alert(1)', ''],
  [' java\nscript:alert(1)', ''],
  [null, ''],
])('a frame is given %j as %j', (address, given) => {
  const frame = TestBed.runInInjectionContext(() => new SafePipe()).transform(address);
  const sanitizer = TestBed.inject(DomSanitizer);
  expect(sanitizer.sanitize(SecurityContext.RESOURCE_URL, frame)).toBe(given);
});
