import { addressOfBuild } from './environment-words';

type Family = Parameters<typeof addressOfBuild>[0];

const cases: [family: Family, development: string, test: string, production: string][] = [
  ['olderBackEnd', 'auth-dev/v1/dev', 'auth-test/v1/dev', 'user-prod/v1/dev'],
  ['gatewayPath', 'gw-dev/v1/auth', 'gw-cert/v1/auth', 'gw-prod/v1/user'],
  ['secondGateway', '/api/gw2-dev/', '/api/gw2-cert/', '/api/gw2-dev/'],
  ['secondGateway', '/api/gw2-cert/', '/api/gw2-cert/', '/api/gw2-prod/'],
  ['wholeAddress', '/api/gw-cert/v1/sites', '/api/gw-cert/v1/sites', '/api/gw-prod/v1/sites'],
  [
    'wholeAddress',
    'https://gw-dev.example/a',
    'https://gw-cert.example/a',
    'https://gw-prod.example/a',
  ],
  [
    'wholeAddress',
    'https://dev-gw.dev.example',
    'https://cert-gw.dev.example',
    'https://prod-gw.dev.example',
  ],
  ['wholeAddress', '/api/gw-dev/v1', '/api/gw-cert/v1', '/api/gw-dev/v1'],
  [
    'wholeAddress',
    '/api/settings?key=dev.cert',
    '/api/settings?key=dev.cert',
    '/api/settings?key=dev.cert',
  ],
  [
    'olderBackEnd',
    'admin/settings/?key=devices',
    'admin/settings/?key=devices',
    'admin/settings/?key=devices',
  ],
  ['certificationPath', 'gw-cert/v1/dev', 'gw-cert/v1/cert', 'gw-prod/v1/dev'],
  ['loginGateway', '/api/login-dev/', '/api/login-cert/', '/api/login-prod/'],
  [
    'parameterStore',
    '/api/paramsadmindev/dev/',
    '/api/paramsadmicert/cert/',
    '/api/paramsadmiprod/prod/',
  ],
];

it.each(cases)('%s: %s', (family, development, test, production) => {
  const inBuild = (build: { production: boolean; test: boolean }) =>
    addressOfBuild(family, development, build);

  expect(inBuild({ production: false, test: false })).toBe(development);
  expect(inBuild({ production: false, test: true })).toBe(test);
  expect(inBuild({ production: true, test: false })).toBe(production);
});
