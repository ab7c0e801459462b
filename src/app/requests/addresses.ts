/** Route commands, as `Router.navigate` takes them. */
export type Commands = readonly string[];

export const MENU = '/extranet/assistance-request-options';
export const HISTORY_MENU = '/extranet/assistance-request-options-submenu/history_submenu';

/** Address of a request's form. `scope`: "all" for the whole service, "partial" for its internet alone. */
export const formOf = (type: string, ...scope: string[]): Commands => [
  '/extranet/assistance-request-main/form',
  type,
  ...scope,
];

export const errorOf = (type: string, ...scope: string[]): Commands => [
  '/extranet/assistance-request-error',
  type,
  ...scope,
];

export const stopperFor = (reason: string, key: string, code: string | undefined): Commands => [
  '/extranet/assistance-request-stopper-screen',
  reason,
  key,
  code || '0',
];

export const confirmationOf = (type: string, code: string): Commands => [
  '/extranet/assistance-request-confirmation',
  type,
  code,
];

export const informationOn = (type: string): Commands => [
  '/extranet/assistance-request-link',
  type,
];

export const REGISTERED_REQUESTS: Commands = ['/extranet/requests-history', 'regulatorio'];
