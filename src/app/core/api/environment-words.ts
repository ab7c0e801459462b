import type { Environment } from '../../../environments/environment.type';

type Words = readonly (readonly [word: string | RegExp, instead: string])[];

const AUTH_AND_DEV: Words = [
  ['auth', 'user'],
  ['dev', 'prod'],
];

/** Words that name an environment in an address, with their replacements in each build, by family of back ends. */
const words = {
  olderBackEnd: { production: AUTH_AND_DEV, test: [['dev', 'test']] },
  gatewayPath: { production: AUTH_AND_DEV, test: [['dev', 'cert']] },
  secondGateway: { production: [['cert', 'prod']], test: [['dev', 'cert']] },
  wholeAddress: {
    production: [
      ['cert', 'prod'],
      // the first "dev", but only in an address that contains "dev."
      [/dev(?=\.|.*dev\.)/, 'prod'],
    ],
    test: [['dev', 'cert']],
  },
  certificationPath: { production: [['cert', 'prod']], test: [['dev', 'cert']] },
  loginGateway: { production: [['dev', 'prod']], test: [['dev', 'cert']] },
  parameterStore: {
    production: [
      ['dev', 'prod'],
      ['dev', 'prod'],
      ['admin', 'admi'],
    ],
    test: [
      ['dev', 'cert'],
      ['dev', 'cert'],
      ['admin', 'admi'],
    ],
  },
} satisfies Record<string, { production: Words; test: Words }>;

/**
 * Turns a development or certification address into the one of this build. Each word is replaced once, and never in the
 * query: "?key=devices" belongs to the caller.
 */
export function addressOfBuild(
  family: keyof typeof words,
  address: string,
  build: Pick<Environment, 'production' | 'test'>,
): string {
  if (!build.production && !build.test) return address;
  const replacements: Words = words[family][build.production ? 'production' : 'test'];
  const end = address.indexOf('?');
  const [path, query] = end < 0 ? [address, ''] : [address.slice(0, end), address.slice(end)];
  return replacements.reduce((text, [word, instead]) => text.replace(word, instead), path) + query;
}
