import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import config from '../../capacitor.config.ts';

export interface Change {
  place: string | RegExp;
  replacement: string;
  /** Text that makes the change needless: it was made before, or the operator has another version. */
  unless?: string | RegExp;
}

/** Changes a file of the platform's project, unless an earlier run has done so. */
export function change(file: string, changes: readonly Change[]): void {
  const before = readFileSync(file, 'utf8');
  let text = before;
  for (const { place, replacement, unless } of changes) {
    if (typeof unless === 'string' ? before.includes(unless) : unless?.test(before)) continue;
    if (typeof place === 'string' ? !text.includes(place) : text.search(place) < 0)
      throw new Error(`${file} has nothing like ${String(place)} any more`);
    text = text.replace(place, replacement);
  }
  writeFileSync(file, text);
}

/**
 * Writes the app's id into the project when `capacitor.config.ts` has changed it since the last run. An id that only
 * the project has stays.
 */
export function carryId(platform: string): void {
  const [copy, ...files] =
    platform === 'android'
      ? [
          'app/src/main/assets/capacitor.config.json',
          'app/build.gradle',
          'app/src/main/res/values/strings.xml',
        ]
      : ['App/App/capacitor.config.json', 'App/App.xcodeproj/project.pbxproj'];
  if (!existsSync(`${platform}/${copy}`)) return;
  const { appId } = JSON.parse(readFileSync(`${platform}/${copy}`, 'utf8')) as { appId: string };
  // Android's code stays in the package for which it was written
  const id = new RegExp(
    `(applicationId "|">|BUNDLE_IDENTIFIER = )${appId.replaceAll('.', '\\.')}\\b`,
    'g',
  );
  for (const file of files.map((name) => `${platform}/${name}`))
    writeFileSync(file, readFileSync(file, 'utf8').replace(id, `$1${config.appId}`));
}

/**
 * Change that writes a version's build number behind `key`. The stores take each number once. To upload a version
 * again, raise the number in the project: a higher number stays.
 */
export function buildNumber(file: string, key: string, version: string): Change {
  const [, known] = new RegExp(`${key}(\\d+)`).exec(readFileSync(file, 'utf8')) ?? [];
  const first = version.split('.').reduce((number, part) => number * 100 + Number(part), 0) * 100;
  return {
    place: new RegExp(`${key}\\d+`, 'g'),
    replacement: `${key}${Math.max(first, Number(known))}`,
  };
}
