import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { InputPatternDirective } from './input-pattern.directive';

@Component({
  imports: [InputPatternDirective, ReactiveFormsModule],
  template: `
    <input
      [appInputPattern]="pattern"
      [longest]="longest"
      [formControl]="control"
      (stripped)="stripped = true"
    />
  `,
})
class Form {
  pattern: 'alphaNumeric' | 'document' | 'email' | 'mobile' | 'onlyNumbers' | 'text' | RegExp =
    'text';
  longest = Infinity;
  stripped = false;
  readonly control = new FormControl('');
}

async function form(values: Partial<Form>) {
  const fixture = TestBed.createComponent(Form);
  const page = Object.assign(fixture.componentInstance, values);
  await fixture.whenStable();
  const field = (fixture.nativeElement as Element).querySelector('input')!;
  /** Inserts a text at the caret, as a key, the clipboard or a suggestion of the keyboard does. */
  const insert = async (text: string) => {
    field.setRangeText(text, field.selectionStart!, field.selectionEnd!, 'end');
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  return { page, field, insert };
}

it.each([
  ['onlyNumbers', 4, ' 12 34', '1234'],
  ['onlyNumbers', 8, '43.215.678-9', '43215678'],
  ['alphaNumeric', 14, 'ab-12 cñé', 'ab12c'],
  ['document', 22, '001-234.567 a', '001234567a'],
  ['email', Infinity, ' rosa@gmail.com ', 'rosa@gmail.com'],
  ['email', Infinity, 'Rosa@Gmail.com', 'Rosa@gmail.com'],
  ['text', Infinity, '  Ana María', 'Ana María'],
  ['mobile', Infinity, '+51 941 000 001', '941 000 001'],
  ['mobile', Infinity, '(51) 941-000-001', '941 000 001'],
  ['mobile', Infinity, '0051 941 000 001', '941 000 001'],
  ['mobile', Infinity, '951 941 0001', '951 941 000'],
  [/[?ñ]/g, 20, 'contraseña2026?', 'contrasea2026'],
] as const)(
  'a field for %s (at most %d) turns "%s" into "%s"',
  async (pattern, longest, typed, kept) => {
    for (const parts of [[typed], [...typed]]) {
      const { page, field, insert } = await form({ pattern, longest });
      for (const part of parts) await insert(part);
      expect([field.value, page.control.value]).toEqual([kept, kept]);
    }
  },
);

it('the caret stays in place during a correction, and a full field takes no more', async () => {
  const { page, field, insert } = await form({ pattern: 'mobile' });
  await insert('94100000');
  expect(page.stripped).toBe(false);
  field.setSelectionRange(3, 3);
  await insert('-');
  expect([field.value, field.selectionStart, page.stripped]).toEqual(['941 000 00', 3, true]);
  await insert('7');
  expect([field.value, field.selectionStart]).toEqual(['941 700 000', 5]);
  await insert('8');
  expect([field.value, field.selectionStart]).toEqual(['941 700 000', 5]);
});
