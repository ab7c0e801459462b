import { billedLine } from './single-payment';

it.each([
  ['KETU', 'CALLAO', 'T', '14567890', '(1)4567890', '4567890'],
  ['KETU', 'AREQUIPA', 'T', '54353535', '(54)353535', '353535'],
  ['KETU', undefined, 'T', '54353535', '54353535', undefined],
  ['KETU', 'LIMA', 'C', '935353535', '935353535', '935353535'],
  ['QOST', 'LIMA', 'T', '14567890', '14567890', '14567890'],
])(
  '%s, department %s, service "%s": the line %s shows as %s and is sent as %s',
  (parkType, department, codService, identifier, displayedText, sent) => {
    const bill = { codService, identifier, invoiceNumber: '', invoiceDate: '', taxTotal: '' };
    expect(billedLine({ parkType, department }, bill)).toEqual({ displayedText, identifier: sent });
  },
);
