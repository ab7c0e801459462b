import { offersOfFilter } from './offer-capl-hogar.pipe';

it.each([
  ['Migra a fibra', 'EAD'],
  ['Completa TV', 'CAD'],
  ['Trio', 'CADB'],
  ['', 'CADB'],
])('the filter "%s" shows the home plans %s', (name, expected) => {
  const offer = (id: string, productPriceWithTax: number, more: object) => ({
    id,
    productPriceWithTax,
    components: ['broadband', 'cableTv'],
    ...more,
  });
  const offers = [
    offer('A', 120, { origin: 'motor' }),
    offer('B', 80, { origin: 'db', offerType: 'DOWN', components: ['broadband'] }),
    offer('C', 60, { origin: 'motor', offerType: 'DOWN' }),
    offer('D', 150, { origin: 'db' }),
    offer('E', 50, { components: ['broadband'] }),
  ];
  const shown = offersOfFilter(offers, name ? { name } : '');
  expect(shown.map(({ id }) => id).join('')).toBe(expected);
});
