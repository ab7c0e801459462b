import { customers } from '../backend/journeys.ts';

/** Customers for a first look, with the reason. Together they can open nearly every page. */
const toBeginWith: Record<string, string> = {
  lucia: 'the shortest way to a balance, a bill, a top-up and a new plan',
  carmen: 'the home, its cards and the menu change with each of them',
  angeles: 'home and lines on one contract, with a page for each line',
};

function line(name: string): string {
  const { documentType, documentNumber, password, phone, shows } = customers[name];
  return [
    `  ${name}`.padEnd(13),
    documentType.padEnd(4),
    documentNumber.padEnd(11),
    password.padEnd(6),
    phone.padEnd(9),
    shows,
  ].join(' ');
}

/** List of the customers who can sign in, one on each line. Those for a first look come last, where they stay in view. */
export function customerList(): string {
  const others = Object.keys(customers).filter((name) => !(name in toBeginWith));
  return `${others.map(line).join('\n')}

Begin with one of these three:
${Object.entries(toBeginWith)
  .map(([name, why]) => `${line(name)}\n${' '.repeat(14)}${why}`)
  .join('\n')}`;
}
