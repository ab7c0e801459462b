import { NamePart, partOfName } from './price-name.pipe';

it.each<[string, NamePart, string | number]>([
  ['Plan Zelkoran 45GB S/49.90', 'name', 'Plan Zelkoran 45GB '],
  ['Plan Zelkoran 45GB S/49.90', 'price', 49.9],
  ['Plan Zelkoran 45GB S/49.90', 'title', 'Plan Zelkoran'],
  ['Plan Zelkoran 45GB S/49.90', 'GB', ' 45'],
  ['Plan Zelkoran 45GB S/49.90', 'zona', ' S/49.90'],
  ['Plan Zelkoran 45GB S/ 49.90 al mes', 'price', Number.NaN],
  ['Plan sin precio', 'price', Number.NaN],
  ['Plan S/49.90 S/39.90', 'price', 49.9],
  ['Plan S/', 'price', 0],
  ['Plan de otra marca 45GB', 'GB', ''],
  ['Plan de otra marca 45GB', 'title', ''],
  ['Zelkoran Mini 500MB S/19', 'zona', ' S/19'],
  ['2.5GB internacionales', 'datos', '2.5 GB'],
  ['1GB+1GB', 'datos', '1GB+1 GB'],
  ['Ilimitado', 'datos', 'Ilimitado'],
  ['10GB', 'zona', ''],
])('of "%s" the part "%s" is "%s"', (name, part, expected) => {
  expect(partOfName(name, part)).toBe(expected);
});
