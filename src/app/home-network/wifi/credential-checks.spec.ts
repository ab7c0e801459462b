import { FORBIDDEN, wrongPassword } from './credential-checks';

it.each([
  ['clave*#segura', ''],
  ['clave#*segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['clave##segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['clave', 'Mínimo 8 caracteres'],
  ['', 'Campo requerido'],
])('the form says about the password "%s": "%s"', (password, wrong) => {
  expect(wrongPassword(password)).toBe(wrong);
});

it('blanks, accents and some signs are removed from a name: the modem does not take them', () => {
  expect('Mi-Casa_1 ¿ñandú? €'.replace(FORBIDDEN.name, '')).toBe('Mi-Casa_1and€');
});
