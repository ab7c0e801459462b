import { spawnSync } from 'node:child_process';

/** Folder with a build for the local back end: the one that `APP` names, or a new build. */
export function localApp(): string {
  if (process.env['APP']) return process.env['APP'];
  const folder = 'dist/e2e';
  const build = ['tools/build.mjs', '--configuration=production,local', `--output-path=${folder}`];
  const { status } = spawnSync('node', build, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
  return `${folder}/browser`;
}
