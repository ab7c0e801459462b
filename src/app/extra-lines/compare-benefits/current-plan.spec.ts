import { dataText, renewalText } from './current-plan';

it.each([
  ['05/03/24', '05 de marzo'],
  ['5/3/24', '05 de marzo'],
  ['31/02/24', ''],
  ['pronto', ''],
  [undefined, ''],
])('the renewal on "%s" reads "%s"', (day, text) => {
  expect(renewalText(day)).toBe(text);
});

it.each([
  [{ freeData: -1, interData: 8 }, 'Ilimitados Datos libres, 8GB Datos internacionales.'],
  [{ freeData: '20' }, '20GB Datos libres'],
  [{}, ''],
])('the data of the plan %o read "%s"', (plan, text) => {
  expect(dataText(plan)).toBe(text);
});
