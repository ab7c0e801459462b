import { Sva } from '../../core/products/product-records';
import { ProductTypes as P } from '../../core/products/product-types';
import { copiesOf } from './copies';
import { menuEntries } from './menu-entries';

const ALWAYS = ['addNewLine', 'makeClaim', 'cancellation'];
const addOns: Sva[] = [{}];

/** Letters for the entries that some products lack: number, contracts, transfer, suspension, … */
const LETTERS: Record<string, string> = {
  N: 'changeNumber',
  C: 'contracts',
  T: 'transferService',
  S: 'suspension',
  A: 'cancelServiceAdditional',
  L: 'callsTraffic',
  B: 'modifyPostpago',
  R: 'registeredRequests',
  H: 'historyRequests',
};

it.each([
  [1, 'NCTSALRH'],
  [2, 'NCTSALRH'],
  [3, 'NCTSALH'],
  [4, 'NCTSALRH'],
  [5, 'CTSARH'],
  [6, 'NCTSALH'],
  [7, 'CTSARH'],
  [8, 'CTSAH'],
  [9, 'NCSLBH'],
  [10, 'NCLH'],
  [11, 'NCLH'],
  [12, 'NTSAR'],
  [13, 'NCTSALR'],
  [14, 'CTSARH'],
])('a product of kind %i can ask for %s', (productID, letters) => {
  const keys = menuEntries({ productID, svaContracts: addOns }, false).map(({ key }) => key);
  const expected = [...ALWAYS, ...letters].map((letter) => LETTERS[letter] ?? letter);
  expect(keys.toSorted()).toEqual(expected.toSorted());
});

it('hides calls after a sign-in by code, and the cancellation of add-ons when there are none', () => {
  const keys = menuEntries({ productID: 2, svaContracts: [] }, true).map(({ key }) => key);
  expect(keys).not.toContain('callsTraffic');
  expect(keys).not.toContain('cancelServiceAdditional');
});

it.each([
  [1, 'móvil o fija'],
  [2, 'fija'],
  [9, 'móvil'],
])('the new number for a product of kind %i is for a line that is %s', (productID, end) => {
  const entry = menuEntries({ productID, svaContracts: [] }, false)[1];
  expect(entry.detail).toBe(`Obtén un nuevo número para tu línea ${end}`);
});

const part = (productID: number) => ({
  productID,
  productName: '',
  identifier: '987654321',
  status: 'active',
});

it('offers the records of calls and lines only to bundles that have a telephone or a mobile line', () => {
  const withInternet = { productID: 1, svaContracts: [], productInfo: [part(P.INTERNET_JX)] };
  const hasCalls = (bundle: Parameters<typeof menuEntries>[0]) =>
    menuEntries(bundle, false).some(({ key }) => key === 'callsTraffic');
  expect(hasCalls(withInternet)).toBe(false);
  expect(hasCalls({ ...withInternet, phonesList: [part(P.POSTPAGO_JX)] })).toBe(true);
  expect(hasCalls({ ...withInternet, productInfo: [part(P.FIJO_JX)] })).toBe(true);
  expect(copiesOf(withInternet).map(({ key }) => key)).toEqual([
    'temporal_suspension',
    'services_transfer',
  ]);
});
