import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';
import { blockingSale } from './blocking-sale';

const sale = (id: string, names: string[], line?: string, publicId?: string): RetrievedSale => ({
  id,
  creationDate: '',
  commercialOperation: names.map((name) => ({ name, product: { publicId } })),
  ...(line && { additionalData: [{ key: 'Observaciones de suspension', value: line }] }),
});
const product = { identifier: '14567890', publicId: 'P1' };

it.each([
  ['the line by its number', [sale('1', [' cambio de oferta '], '14567890')], '1'],
  ['the line by its service', [sale('1', ['CAMBIO DE OFERTA'], undefined, 'P1')], '1'],
  [
    'the line by its number before one by its service',
    [sale('1', ['CAMBIO DE OFERTA'], undefined, 'P1'), sale('2', ['CAMBIO DE OFERTA'], '14567890')],
    '2',
  ],
  ['another operation first', [sale('1', ['ALTA', 'CAMBIO DE OFERTA'], '14567890')], undefined],
  ['another line', [sale('1', ['CAMBIO DE OFERTA'], '2', 'P2')], undefined],
  [
    'nothing in one sale, and the line in the next',
    [{ id: '0' } as RetrievedSale, sale('1', ['CAMBIO DE OFERTA'], '14567890')],
    '1',
  ],
])('finds the sale that blocks the plan change when the sales name %s', (_, sales, id) => {
  expect(blockingSale(sales, product)?.id).toBe(id);
});
