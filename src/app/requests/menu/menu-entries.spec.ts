import { Sva } from '../../core/products/product-records';
import { menuEntries } from './menu-entries';

const ALWAYS = ['addNewLine', 'makeClaim', 'cancellation', 'historyRequests'];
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
};

it.each([
  [1, 'NCTSALR'],
  [2, 'NCTSALR'],
  [3, 'NCTSAL'],
  [4, 'NCTSALR'],
  [5, 'CTSAR'],
  [6, 'NCTSAL'],
  [7, 'CTSAR'],
  [8, 'CTSA'],
  [9, 'NCSLB'],
  [10, 'NCL'],
  [11, 'NCL'],
  [12, 'NTSAR'],
  [13, 'NCTSALR'],
  [14, 'CTSAR'],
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
