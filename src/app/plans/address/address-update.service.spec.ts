import { isAt } from './address-update.service';

const address = { streetName: 'ARICA', streetNr: '245', buildingType: 'blk', buildingName: 'A' };

it.each([
  ['the same building', { buildingName: 'A' }, true],
  ['another building', { buildingName: 'B' }, false],
  ['no building', {}, true],
])('finds whether an update to %s has arrived', (_, building, has) => {
  const wanted = { streetName: 'ARICA', streetNr: '245', floor: '', ...building };
  expect(isAt([{ sites: { address } }], wanted)).toBe(has);
});
