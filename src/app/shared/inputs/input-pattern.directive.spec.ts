import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { InputPatternDirective } from './input-pattern.directive';

@Component({
  imports: [InputPatternDirective, ReactiveFormsModule],
  template: '<input appInputPattern [customPatter]="pattern" [formControl]="control" />',
})
class Form {
  pattern: 'onlyNumbers' | 'alphaNumeric' = 'onlyNumbers';
  readonly control = new FormControl('');
}

it.each([
  ['onlyNumbers', '98765432a', '98765432'],
  ['onlyNumbers', '987-654 321', '987654321'],
  ['alphaNumeric', 'ab-12 cñé', 'ab12 c'],
] as const)('%s: the field and its form hold "%s" as "%s"', async (pattern, typed, kept) => {
  const fixture = TestBed.createComponent(Form);
  fixture.componentInstance.pattern = pattern;
  await fixture.whenStable();
  const field = (fixture.nativeElement as Element).querySelector('input')!;
  field.value = typed;
  field.dispatchEvent(new Event('input'));
  expect(field.value).toBe(kept);
  expect(fixture.componentInstance.control.value).toBe(kept);
});
