import { customers } from '../backend/journeys.ts';

/** Who can sign in, a line each. */
export function customerList(): string {
  return Object.entries(customers)
    .map(([name, { documentType, documentNumber, password, shows }]) =>
      [
        `  ${name}`.padEnd(13),
        documentType.padEnd(4),
        documentNumber.padEnd(11),
        password,
        shows,
      ].join(' '),
    )
    .join('\n');
}
