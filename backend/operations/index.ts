import type { Operations } from '../operation.ts';
import advertising from './advertising.ts';
import bonuses from './bonuses.ts';
import codes from './codes.ts';
import debts from './debts.ts';
import identity from './identity.ts';
import packages from './packages.ts';
import products from './products.ts';
import push from './push.ts';
import recharges from './recharges.ts';
import recovery from './recovery.ts';
import registration from './registration.ts';
import restrictions from './restrictions.ts';
import scheduledPayments from './scheduled-payments.ts';
import settings from './settings.ts';
import signIn from './sign-in.ts';
import webViews from './web-views.ts';

/** Every operation that is answered. A new family is a new file, and a line here. */
export const operations: Operations = {
  ...settings,
  ...signIn,
  ...registration,
  ...recovery,
  ...codes,
  ...products,
  ...packages,
  ...debts,
  ...recharges,
  ...scheduledPayments,
  ...restrictions,
  ...identity,
  ...push,
  ...advertising,
  ...webViews,
  ...bonuses,
};
