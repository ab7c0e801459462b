import { checkServiceCardLimit } from './service-cards';

it.each([
  [4, []],
  [6, ['service-4']],
])('of %s service cards these show "Otros servicios": %s', (count, shown) => {
  const created = Array.from({ length: count }, (_, i) => `service-${i + 1}`);
  expect(created.filter((selector) => !checkServiceCardLimit(created, selector))).toEqual(shown);
});
