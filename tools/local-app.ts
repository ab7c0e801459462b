import { spawnSync } from 'node:child_process';

/** The folder of a build for the local back end: `APP`, where somebody has made one, else a new one. */
export function localApp(): string {
  if (process.env['APP']) return process.env['APP'];
  const folder = 'dist/e2e';
  const build = ['tools/build.mjs', '--configuration=production,local', `--output-path=${folder}`];
  const { status } = spawnSync('node', build, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
  return `${folder}/browser`;
}
