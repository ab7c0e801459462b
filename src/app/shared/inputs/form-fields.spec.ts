import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { OptionsSelectComponent, OptionsSelectItem } from '../select/options-select.component';
import { EmailFieldComponent } from './email-field.component';
import { validateEmailFormat } from './email-validators';

@Component({
  imports: [EmailFieldComponent, OptionsSelectComponent, ReactiveFormsModule],
  template: `
    <app-email-field [formControl]="email" />
    <app-email-field
      name="needed"
      message="Correo incorrecto"
      emptyMessage="Campo obligatorio"
      [formControl]="needed"
    />
    <app-options-select label="Elige" [options]="options" [formControl]="option" />
  `,
})
class Form {
  readonly email = new FormControl('', [Validators.required, Validators.email]);
  readonly needed = new FormControl('', [Validators.required, validateEmailFormat]);
  readonly options = [
    { id: 'a', label: 'Uno' },
    { id: 'b', label: 'Dos' },
  ];
  readonly option = new FormControl<OptionsSelectItem | null>({ value: null, disabled: true });
}

async function form() {
  const fixture = TestBed.createComponent(Form);
  await fixture.whenStable();
  const element = fixture.nativeElement as Element;
  return { fixture, element, page: fixture.componentInstance };
}

it('an address is checked while the customer types; an empty field is not wrong', async () => {
  const { fixture, element, page } = await form();
  const field = element.querySelector('input')!;
  const message = async (typed: string) => {
    field.value = typed;
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    return element.querySelector('[role=alert]')!.textContent.trim();
  };
  expect(await message('ana@')).toBe('El correo electrónico no es correcto');
  expect(await message('ana@correo.pe')).toBe('');
  expect(page.email.value).toBe('ana@correo.pe');
  expect(await message('')).toBe('');
  expect(page.email.valid).toBe(false);
});

it('a required address shows its message once the field was emptied', async () => {
  const { fixture, element } = await form();
  const field = element.querySelector<HTMLInputElement>('#needed')!;
  const alert = () => element.querySelector('#needed-wrong')!.textContent.trim();
  expect(alert()).toBe('');
  for (const [typed, message] of [
    ['a@b', 'Correo incorrecto'],
    ['', 'Campo obligatorio'],
  ]) {
    field.value = typed;
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    expect(alert()).toBe(message);
  }
});

it('an option can be chosen while its control is disabled, and stays after a reset', async () => {
  const { fixture, element, page } = await form();
  const field = element.querySelector('select')!;
  const shown = () => field.selectedOptions[0].textContent.trim();
  expect(shown()).toBe('Elige');
  field.selectedIndex = 2;
  field.dispatchEvent(new Event('change'));
  expect(page.option.value).toBe(page.options[1]);
  page.option.reset();
  await fixture.whenStable();
  expect(shown()).toBe('Dos');
  page.option.setValue({ id: 'a', label: 'a copy' });
  await fixture.whenStable();
  expect(shown()).toBe('Uno');
});
