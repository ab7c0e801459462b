import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

// npm run android, npm run ios: the first time the platform's project is written, later refreshed
const platform = process.argv[2] ?? '';
const steps = [
  ['node', 'tools/build.mjs'],
  existsSync(platform) ? ['cap', 'sync', platform] : ['cap', 'add', platform],
];
for (const [command = '', ...args] of steps) {
  const { status } = spawnSync(command, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
