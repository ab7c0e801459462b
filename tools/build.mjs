import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename, join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { lackingIn } from './oldest-phones.ts';

/**
 * Builds the app with the options of `ng build`. The first screens and many pages need some eighty tiny files, which
 * load one after another and cost a round trip each. So this script packs them into a few. `index.html` names the
 * first ones.
 *
 * The first screen decides what loads at the start: the app root, start-up and sign-in. All else loads when it is
 * first used:
 * - Code that only later pages need is not in a service that the start uses, but in a file beside it.
 * - Route tables load at the start. So their guards read a small record, never the service that loads the data.
 * - Some code of Angular and Ionic would load at the start even if only a later page uses it. Lint says what to use
 *   instead.
 * - `platform/provide-ionic.ts` keeps modals out of the first file; `fetch-ahead.ts` fetches the first screens while
 *   the app starts.
 *
 * The production build warns when the first files are too large, and fails when they are much too large (`budgets` in
 * `angular.json`). It also fails when a script uses something that the oldest phones (`.browserslistrc`) lack.
 */

/** Start-up and the pages that can open first: always, signed out, or signed in. */
const ALWAYS = ['src/app/core/start-up/support.page.ts'];
const SIGNED_OUT = [
  'src/app/auth/auth-tobe.routes.ts',
  'src/app/auth/on-boarding/on-boarding.page.ts',
];
const PICTURES = ['background', 'zelkoran_logo'].map((name) => `assets/img/onboarding/${name}.svg`);
const SIGNED_IN = [
  'src/app/routes/intranet.routes.ts',
  'src/app/routes/summary.routes.ts',
  'src/app/home/summary/summary.page.ts',
];
/** Modules that a start fetches ahead, for the time without a network. */
const AHEAD = ['src/app/shared/notices/offline.page.ts', 'src/app/shared/modal/modal.component.ts'];

const args = process.argv.slice(2);
const configuration = /(?:--configuration|-c)[= ](\S+)/.exec(args.join(' '))?.[1] ?? 'production';
const isForOperator = !/local|development/.test(configuration);
if (isForOperator) await stopWithoutKeys();
const { status } = spawnSync('ng', ['build', '--stats-json', ...args], { stdio: 'inherit' });
if (status !== 0) process.exit(status ?? 1);

const folder = args.find((arg) => arg.startsWith('--output-path='))?.split('=')[1] ?? 'dist/app';
const stats = join(folder, 'browser-stats.json');
const { outputs } = JSON.parse(readFileSync(stats, 'utf8'));
rmSync(stats);

/** Stops a build for the operator's back ends while keys are missing: without them nobody could sign in. */
async function stopWithoutKeys() {
  const keys = await import('../src/environments/operator-keys.ts');
  const name = configuration.includes('certification') ? 'certificationKeys' : 'productionKeys';
  const empty = (values, path) =>
    Object.entries(values).flatMap(([key, value]) =>
      typeof value === 'string'
        ? value
          ? []
          : [`${path}.${key}`]
        : empty(value, `${path}.${key}`),
    );
  const { linkKeys } = await import('../src/environments/link-keys.operator.ts');
  const missing = [
    ...empty(keys[name], name),
    ...empty(linkKeys, 'link-keys.operator.ts: linkKeys'),
  ];
  if (!missing.length) return;
  console.error(`Still empty in src/environments/operator-keys.ts:\n  ${missing.join('\n  ')}`);
  process.exit(1);
}

const names = Object.keys(outputs);
const main = names.find((name) => /^main-.*js$/.test(name));
const pages = join(folder, 'browser');

/** Files that Ionic's frame loads by itself while it starts. */
const FRAME = outputs[main].imports
  .filter(({ path }) => outputs[path]?.entryPoint?.startsWith('node_modules/@ionic/core/'))
  .map(({ path }) => outputs[path].entryPoint);

/** Files of these modules, with all that they import. */
function filesOf(modules) {
  const files = new Set();
  const add = (file) => {
    if (files.has(file) || file === main) return;
    files.add(file);
    for (const { path, kind } of outputs[file].imports) if (kind === 'import-statement') add(path);
  };
  for (const module of modules) {
    const file = names.find((name) => outputs[name].entryPoint === module);
    if (!file) throw new Error(`${module} has no file of its own any more`);
    add(file);
  }
  return [...files];
}

/** Modules with their own file whose paths match. */
const named = (pattern) =>
  names.map((name) => outputs[name].entryPoint ?? '').filter((module) => pattern.test(module));

const always = filesOf([
  ...FRAME,
  ...ALWAYS,
  ...named(/@capacitor\/(app|network|splash-screen|status-bar)\//),
]);
const signedOut = filesOf(SIGNED_OUT);
const signedIn = filesOf(SIGNED_IN);
/** Files of the home's cards, each of which loads when it comes into view. */
const cards = filesOf(named(/^src\/app\/home\/(cards|shell)\//));
const home = [...signedIn, ...cards];
/** Files that can open before somebody has signed in: they must not bring along what only the home needs. */
const anywhere = filesOf(named(/^(src\/app\/(auth|core|shared)|node_modules)\//));
/** Files of each module, to find those that ten or more modules share. */
const filesOfEach = named(/./).map((module) => filesOf([module]));
const common = names.filter(
  (name) => filesOfEach.filter((files) => files.includes(name)).length >= 10,
);
/**
 * Lists of files, one for each pack; a file goes into the first pack that lists it. Its imports have to be in
 * the same pack or an earlier one: packs that import each other would run before they are loaded.
 */
const PACKS = [
  [main],
  [...always, ...signedOut.filter((file) => home.includes(file))],
  signedOut,
  home.filter((file) => anywhere.includes(file)),
  signedIn,
  cards,
  common.filter((file) => anywhere.includes(file)),
  common,
  filesOf(AHEAD),
];

// the bundler with which Angular has made these files
const { rolldown } = await import(
  pathToFileURL(
    createRequire(createRequire(import.meta.url).resolve('@angular/build')).resolve('rolldown'),
  )
);
const built = await rolldown({
  input: resolve(pages, main),
  external: /^[a-z@]/, // code that the app has left out of its libraries stays out
  preserveEntrySignatures: 'allow-extension',
});
const { output: packed } = await built.generate({
  minify: { mangle: false, compress: false },
  entryFileNames: '[name].js',
  chunkFileNames: 'chunk-[hash].js',
  codeSplitting: {
    includeDependenciesRecursively: false,
    groups: PACKS.map((pack, i) => ({
      name: i ? `pack${i}` : 'main',
      test: (file) => pack.includes(basename(file)),
      priority: PACKS.length - i,
    })),
  },
});
for (const name of names) if (name.endsWith('.js')) rmSync(join(pages, name));
for (const { fileName, code } of packed) writeFileSync(join(pages, fileName), code);

/** Packs that hold these files now, with all packs that they import. */
function packsOf(files) {
  const found = new Set();
  const add = (name) => {
    if (found.has(name) || name === main) return;
    found.add(name);
    packed.find(({ fileName }) => fileName === name).imports.forEach(add);
  };
  for (const { fileName, modules } of packed)
    if (Object.keys(modules).some((file) => files.includes(basename(file)))) add(fileName);
  return [...found];
}

const list = (files, pictures = []) =>
  JSON.stringify([...packsOf([...always, ...files]), ...pictures]);
// the app itself comes first: it can start while the other packs are still loading
const script = `<script>
for (const href of localStorage.getItem('contractedProducts') === null
  ? ${list(signedOut, PICTURES)}
  : ${list(signedIn)})
  document.head.append(Object.assign(document.createElement('link'),
    href.endsWith('.svg') ? { rel: 'preload', as: 'image', href } : { rel: 'modulepreload', fetchPriority: 'low', href }));
</script>`;
const page = join(pages, 'index.html');
writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${script}</head>`));

const lacking = lackingIn(pages);
if (lacking.length) {
  console.error(`The oldest phones lack what these files use:\n  ${lacking.join('\n  ')}`);
  process.exit(1);
}

const SETTINGS = 'src/environments';
const madeUp = readdirSync(SETTINGS).filter((file) =>
  readFileSync(join(SETTINGS, file), 'utf8').includes('.example'),
);
if (isForOperator && madeUp.length)
  console.warn(`Addresses are still made up in ${SETTINGS}/:\n  ${madeUp.join('\n  ')}`);
