import { ProductWidget } from '../../core/products/product-records';
import { ageInDays, asksEligible, minimumAge } from './exchange-switches';

it.each([
  [[], 60, false],
  [[['limite_prepost:90', true]], 90, false],
  [[['limite_prepost:90', false]], 60, false],
  [[['limite_prepost', true]], 0, false],
  [[['elegibles_flow', true]], 60, true],
])('with the switches %j a line has to be %i days old', (elements, days, isEligible) => {
  const widget = {
    name: 'ServiceExchangePlanComponent',
    elements: elements.map(([elementName, elementState]) => ({ elementName, elementState })),
  };
  const product = { widgets: [widget as ProductWidget] };
  expect([minimumAge(product), asksEligible(product)]).toEqual([days, isEligible]);
});

it.each([
  ['2026-04-02', 59],
  ['2026-04-01', 60],
  ['', Infinity],
])('a line of %s is %d days old', (startDate, days) => {
  expect(ageInDays(startDate, new Date(2026, 4, 31, 8))).toBe(days);
});
