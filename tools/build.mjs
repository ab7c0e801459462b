import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** The pages that a start can open first, and the start-up that opens them. */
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

// Builds the app, with the options of `ng build`, and names in its page what the first screen needs:
// found one after another, some twenty tiny files cost a round trip each.
const args = process.argv.slice(2);
await stopWithoutKeys(/--configuration=(\S+)/.exec(args.join(' '))?.[1] ?? 'production');
const { status } = spawnSync('ng', ['build', '--stats-json', ...args], { stdio: 'inherit' });
if (status !== 0) process.exit(status ?? 1);

const folder = args.find((arg) => arg.startsWith('--output-path='))?.split('=')[1] ?? 'dist/app';
const stats = join(folder, 'browser-stats.json');
const { outputs } = JSON.parse(readFileSync(stats, 'utf8'));
rmSync(stats);

/** Without the operator's keys nobody could sign in: a build for its back ends says what is missing. */
async function stopWithoutKeys(configuration) {
  if (/local|development/.test(configuration)) return;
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

/** What Ionic's frame asks for by itself while it starts. */
const FRAME = outputs[Object.keys(outputs).find((name) => /^main-.*js$/.test(name))].imports
  .filter(({ path }) => outputs[path]?.entryPoint?.startsWith('node_modules/@ionic/core/'))
  .map(({ path }) => outputs[path].entryPoint);

/** The files of these modules, with all that they import. */
function filesOf(modules) {
  const files = new Set();
  const add = (file) => {
    if (files.has(file) || file.startsWith('main-')) return;
    files.add(file);
    for (const { path, kind } of outputs[file].imports) if (kind === 'import-statement') add(path);
  };
  for (const module of modules) {
    const file = Object.keys(outputs).find((name) => outputs[name].entryPoint === module);
    if (!file) throw new Error(`${module} has no file of its own any more`);
    add(file);
  }
  return [...files];
}

const list = (modules, pictures = []) =>
  JSON.stringify([...filesOf([...FRAME, ...ALWAYS, ...modules]), ...pictures]);
// the app itself comes first: it can start while these are still on their way
const script = `<script>
for (const href of localStorage.getItem('contractedProducts') === null
  ? ${list(SIGNED_OUT, PICTURES)}
  : ${list(SIGNED_IN)})
  document.head.append(Object.assign(document.createElement('link'),
    href.endsWith('.svg') ? { rel: 'preload', as: 'image', href } : { rel: 'modulepreload', fetchPriority: 'low', href }));
</script>`;
const page = join(folder, 'browser/index.html');
writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${script}</head>`));
