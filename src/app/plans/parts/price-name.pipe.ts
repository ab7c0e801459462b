import { Pipe, PipeTransform } from '@angular/core';

export type NamePart = 'name' | 'price' | 'title' | 'GB' | 'datos' | 'zona';

const BRAND = 'Zelkoran';
const between = (text: string, mark: string) => text.split(mark).at(1);

const PARTS: Readonly<Record<NamePart, (text: string) => string | number | undefined>> = {
  name: (text) => text.split('S/')[0],
  price: (text) => Number(between(text, 'S/') ?? Number.NaN),
  title: (text) => (text.includes(BRAND) ? text.split(BRAND)[0] + BRAND : ''),
  GB: (text) => between(text, BRAND)?.split('GB')[0],
  datos: (text) =>
    text
      .split(' ')[0]
      .replace(/(\d)(?=\D*$)/, '$1 ')
      .trimEnd(),
  zona: (text) => between(text, 'GB') ?? between(text, 'MB'),
};

/** Reads one part of a plan's name: in the app's database the name holds everything, "Plan Zelkoran 45GB S/49.90". */
export const partOfName = (text: string, part: NamePart): string | number =>
  PARTS[part](text) ?? '';

@Pipe({ name: 'priceName' })
export class PriceNamePipe implements PipeTransform {
  transform(text: string | null | undefined, part: NamePart): string | number {
    return text ? partOfName(text, part) : '';
  }
}
