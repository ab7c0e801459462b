import type { Operations } from '../operation.ts';
import codes from './codes.ts';
import debts from './debts.ts';
import identity from './identity.ts';
import packages from './packages.ts';
import products from './products.ts';
import push from './push.ts';
import registration from './registration.ts';
import restrictions from './restrictions.ts';
import settings from './settings.ts';
import signIn from './sign-in.ts';

/** Every operation that is answered. A new family is a new file, and a line here. */
export const operations: Operations = {
  ...settings,
  ...signIn,
  ...registration,
  ...codes,
  ...products,
  ...packages,
  ...debts,
  ...restrictions,
  ...identity,
  ...push,
};
