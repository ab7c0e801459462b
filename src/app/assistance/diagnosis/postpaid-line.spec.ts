import { getFirstPostpaidLine } from './postpaid-line';

it('suggests the first mobile line with a bill as the number to call', () => {
  const line = (productName: string, identifier: string) => ({ productName, identifier }) as never;
  const lines = [
    line('Prepago', '911111111'),
    line('Postpago', '1234'),
    line('Postpago', '922222222'),
  ];
  expect(getFirstPostpaidLine(lines)).toBe('922222222');
  expect(getFirstPostpaidLine(null)).toBe('');
});
