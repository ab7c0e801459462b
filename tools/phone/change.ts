import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import config from '../../capacitor.config.ts';

export interface Change {
  place: string | RegExp;
  replacement: string;
  /** What the file holds already when this is no longer needed, or when the operator has something of his own there. */
  unless?: string | RegExp;
}

/** Changes a file that the platform's project came with. It may have been changed so before. */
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

/** An id that `capacitor.config.ts` has changed since the last run. One that the project alone has is left as it is. */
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
  // Android's code stays in the package that it was written for
  const id = new RegExp(
    `(applicationId "|">|BUNDLE_IDENTIFIER = )${appId.replaceAll('.', '\\.')}\\b`,
    'g',
  );
  for (const file of files.map((name) => `${platform}/${name}`))
    writeFileSync(file, readFileSync(file, 'utf8').replace(id, `$1${config.appId}`));
}

/** Both platforms compare versions as whole numbers, too. */
export const buildOf = (version: string) =>
  version.split('.').reduce((number, part) => number * 100 + Number(part), 0);
