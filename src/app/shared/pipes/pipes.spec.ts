import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { CellphonePipe } from './cellphone.pipe';
import { NumberWithOutRoundPipe } from './number-with-out-round.pipe';
import { SafePipe } from './safe.pipe';

it.each([
  [new CellphonePipe(), 987654321, '987 654 321'],
  [new CellphonePipe(), '98 7654 321', '987 654 321'],
  [new CellphonePipe(), '98765', '987 65'],
])('%o shows %s as %s', (pipe, value, shown) => expect(pipe.transform(value)).toBe(shown));

it.each([
  ['45', '45.00'],
  ['45.', '45.00'],
  ['45.9', '45.90'],
  ['45.987', '45.98'],
  ['-3.456', '-3.45'],
  ['-123456.7', '-123,456.70'],
  ['1255.905', '1,255.90'],
  ['7.5 soles', '7.50'],
  ['12,50', '12.00'],
  [39.9, '39.90'],
  ['S/ 12', ''],
  [undefined, ''],
])('an amount of %j is cut to %j', (amount, shown) => {
  expect(new NumberWithOutRoundPipe().transform(amount as string, 2)).toBe(shown);
});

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
