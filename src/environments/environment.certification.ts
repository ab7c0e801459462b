import type { Environment } from './environment.type';
import { certificationKeys } from './operator-keys';
import { shared } from './shared';

/**
 * Settings of the optimised build for the operator's test back ends:
 * `--configuration=production,certification`.
 */
export const environment: Environment = {
  ...shared,
  production: false,
  test: true,
  keys: certificationKeys,
};
