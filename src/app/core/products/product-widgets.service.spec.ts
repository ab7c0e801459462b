import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ContractedProduct, ProductWidget } from './product-records';
import { ProductWidgetsService } from './product-widgets.service';
import { ProductService } from './product.service';

const card = (name: string, status = true) => ({ name, status }) as ProductWidget;
const line = { productID: 12, identifier: '911111111' } as ContractedProduct;

it.each([
  { kind: 1, lines: [], shows: ['PlanComponent'] },
  {
    kind: 1,
    lines: [line],
    shows: ['PlanComponent', 'CaeqComponent', 'ServicePassGigabytesComponent'],
  },
  { kind: 1, lines: [line, line], shows: ['PlanComponent', 'CaeqComponent'] },
  { kind: 9, lines: undefined, shows: ['PlanComponent', 'CaeqComponent'] },
])('the home of kind $kind with the lines $lines has the cards $shows', (row) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const product = {
    productID: row.kind,
    identifier: '12345678',
    productName: '',
    status: 'active',
    phonesList: row.lines,
  } as ContractedProduct;
  TestBed.inject(ProductService).setDataSelectedProduct(product);
  const { widgets } = TestBed.inject(ProductWidgetsService).setCards(product, [
    card('PlanComponent'),
    card('BannerComponent', false),
    card('CaeqComponent'),
    card('ServicePassGigabytesComponent', false), // a bundle's own lines decide, not this switch
  ]);
  expect(widgets?.map(({ name }) => name)).toEqual(row.shows);
});
