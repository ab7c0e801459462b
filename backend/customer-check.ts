import { globSync, readFileSync } from 'node:fs';
import type { Customer, Product } from './customer.ts';
import { mobileLine } from './products.ts';
import { WIDGETS } from './widgets.ts';

/** Fields that the inventory has for every product, whatever its kind. */
const ALWAYS = Object.keys(
  mobileLine('postpaid', { identifier: '900000000', owner: '1', plan: 'Plan', price: 1 }),
);

/** Finds mistakes in the made-up customers at the start; otherwise they would only show as a missing card. */
export function checkCustomers(customers: Readonly<Record<string, Customer>>): void {
  const wrong: string[] = [];
  const owners = new Map<string, string>();
  const app = globSync('src/app/**/*.ts', { cwd: new URL('..', import.meta.url).pathname })
    .map((file) => readFileSync(new URL(`../${file}`, import.meta.url), 'utf8'))
    .join('\n');
  const checkWidgets = (where: string, names: string[]) => {
    for (const name of names)
      if (!app.includes(name))
        wrong.push(`${where} has the widget "${name}", which the app lacks.`);
  };
  const checkProduct = (who: string, product: Product) => {
    const missing = ALWAYS.filter((field) => !(field in product));
    if (missing.length)
      wrong.push(`${who}’s product ${product.identifier} lacks ${missing.join(', ')}.`);
  };

  for (const [kind, widgets] of Object.entries(WIDGETS))
    checkWidgets(
      `Product kind ${kind}`,
      widgets.map(({ name }) => name),
    );
  for (const [who, { documentNumber, products, widgets }] of Object.entries(customers)) {
    const other = owners.get(documentNumber);
    if (other) wrong.push(`${other} and ${who} have the document ${documentNumber}.`);
    owners.set(documentNumber, who);
    checkWidgets(who, [
      ...(widgets?.without ?? []),
      ...(widgets?.also ?? []).map(({ name }) => name),
    ]);
    for (const product of products) checkProduct(who, product);
  }
  if (wrong.length) throw new Error(`Made-up customers:\n  ${wrong.join('\n  ')}`);
}
