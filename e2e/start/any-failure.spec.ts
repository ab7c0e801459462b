import { anyFailureAtStart } from '../any-failure.ts';

anyFailureAtStart([
  ['lucia', 'settingsapp'],
  ['lucia', 'v1/products'],
  ['sofia', 'v1/products'],
  ['sofia', 'v1/names'],
]);
