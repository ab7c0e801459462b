import type { Environment } from './environment.type';
import { environment as production } from './environment.production';
import { externalBackendKeys } from './header-credentials';

/** The optimised build against the operator's test back ends: `--configuration=production,certification`. */
export const environment: Environment = {
  ...production,
  production: false,
  test: true,
  externalBackendKeys: externalBackendKeys.development,
};
