import { maskContact } from '../contact-text';
import { CodeChannelOption, RegisterProduct } from '../sign-in-records';

/** Lines that can get the code by which a customer proves to be the owner. */
export interface LinesForCode {
  /** "Hogar" for customers without a mobile line of their own. */
  typeService: 'Movil' | 'Hogar';
  lines: CodeChannelOption[];
}

const isContact = ({ flagOriginLine }: RegisterProduct) => flagOriginLine === '3';

/** Offers all own lines. Without one, offers the number that was left as contact when a home service was ordered. */
export function linesForCode(products: readonly RegisterProduct[]): LinesForCode {
  const named = products.filter(({ mobileNumber }) => mobileNumber);
  const own = named.filter((product) => product.productType === 'mobile' && !isContact(product));
  const lines = own.length ? own : named.filter(isContact).slice(0, 1);
  return {
    typeService: own.length ? 'Movil' : 'Hogar',
    lines: lines.map(({ mobileNumber, flagOriginLine }) => ({
      label: maskContact(false, mobileNumber!),
      value: mobileNumber!,
      type: 'phone',
      flagOriginLine,
    })),
  };
}
