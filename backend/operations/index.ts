import { readdirSync } from 'node:fs';
import type { Operation, Operations } from '../operation.ts';

const files = readdirSync(import.meta.dirname).filter((file) => file !== 'index.ts');

/** All operations, by method and path. Each file in this folder holds one family. */
export const operations: Operations = {};
for (const file of files) {
  const family = (await import(`./${file}`)) as { default: Operations };
  for (const [name, operation] of Object.entries(family.default)) {
    if (operations[name]) throw new Error(`${file} answers "${name}", and another file too.`);
    operations[name] = operation;
  }
}

/** Values of the ids in an operation's path, as in "tickets/{id}/status". */
export type Ids = Readonly<Record<string, string>>;

const withIds = Object.keys(operations)
  .filter((name) => name.includes('{'))
  .map((name) => ({
    operation: operations[name],
    // the rest of the name needs no escaping: it has only letters, digits, "-", "/" and " "
    pattern: new RegExp(`^${name.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`),
  }));

export function operationAt(name: string): { operation: Operation; ids: Ids } | undefined {
  if (operations[name]) return { operation: operations[name], ids: {} };
  for (const { operation, pattern } of withIds) {
    const found = pattern.exec(name);
    if (found)
      return {
        operation,
        ids: Object.fromEntries(
          Object.entries(found.groups ?? {}).map(([id, text]) => [id, decodeURIComponent(text)]),
        ),
      };
  }
  return undefined;
}
