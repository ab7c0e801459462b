import { customers } from '../backend/journeys.ts';

/** Who can sign in, a line each. */
export function customerList(): string {
  return Object.entries(customers)
    .map(([name, { documentType, documentNumber, password, phone, shows }]) =>
      [
        `  ${name}`.padEnd(13),
        documentType.padEnd(4),
        documentNumber.padEnd(11),
        password,
        phone,
        shows,
      ].join(' '),
    )
    .join('\n');
}
