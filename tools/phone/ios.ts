import { cpSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { shared } from '../../src/environments/shared.ts';
import { oldestIos } from '../oldest-phones.ts';
import { buildNumber, change, type Change } from './change.ts';

const APP = 'ios/App/App';

/** Change that adds a line, or several, below one that stays. */
const below = (place: string, lines: string, unless: string): Change => ({
  place: `${place}\n`,
  replacement: `${place}\n${lines}\n`,
  unless,
});

/** Id in the form by which Xcode knows everything in its project. */
const numbered = (number: number) => `5A454C4B4F52414E${String(number).padStart(8, '0')}`;

/** Changes that add a file to each of Xcode's lists: there is one for each phase of a build. */
function xcodeFile(number: number, name: string, type: string, phase: string): Change[] {
  const id = numbered(number);
  const file = `${id} /* ${name} */`;
  const use = `${numbered(number + 1)} /* ${name} in ${phase} */`;
  const neighbour = phase === 'Sources' ? 'AppDelegate.swift' : 'Assets.xcassets';
  return [
    below(
      '/* Begin PBXBuildFile section */',
      `\t\t${use} = {isa = PBXBuildFile; fileRef = ${file}; };`,
      id,
    ),
    below(
      '/* Begin PBXFileReference section */',
      `\t\t${file} = {isa = PBXFileReference; lastKnownFileType = ${type}; path = "${name}"; sourceTree = "<group>"; };`,
      id,
    ),
    below('/* Info.plist */,', `\t\t\t\t${file},`, id),
    below(`/* ${neighbour} in ${phase} */,`, `\t\t\t\t${use},`, id),
  ];
}

/** Changes that add a library from its public source. */
function xcodeLibrary(number: number, name: string, url: string, version: string): Change[] {
  const id = numbered(number);
  const source = `${id} /* XCRemoteSwiftPackageReference "${name}" */`;
  const product = `${numbered(number + 1)} /* ${name} */`;
  const use = `${numbered(number + 2)} /* ${name} in Frameworks */`;
  return [
    below(
      '/* Begin PBXBuildFile section */',
      `\t\t${use} = {isa = PBXBuildFile; productRef = ${product}; };`,
      id,
    ),
    below(
      '/* Begin XCSwiftPackageProductDependency section */',
      `		${source} = {
			isa = XCRemoteSwiftPackageReference;
			repositoryURL = "${url}";
			requirement = {
				kind = upToNextMajorVersion;
				minimumVersion = ${version};
			};
		};
		${product} = {
			isa = XCSwiftPackageProductDependency;
			package = ${source};
			productName = ${name};
		};`,
      id,
    ),
    below('/* XCLocalSwiftPackageReference "CapApp-SPM" */,', `\t\t\t\t${source},`, id),
    below('/* CapApp-SPM */,', `\t\t\t\t${product},`, id),
    below('/* CapApp-SPM in Frameworks */,', `\t\t\t\t${use},`, id),
  ];
}

const entry = (key: string, value: string) =>
  below('<plist version="1.0">\n<dict>', `\t<key>${key}</key>\n\t${value}`, key);

/**
 * Adds to the iPhones' project what the app needs, and leaves what the operator has added. `push` is the
 * operator's file for push messages.
 */
export function completeIos(isNew: boolean, push: string): void {
  // removes the pictures that come with the project
  const splash = `${APP}/Assets.xcassets/Splash.imageset`;
  if (isNew) for (const file of readdirSync(splash)) rmSync(`${splash}/${file}`);
  cpSync('tools/phone/ios', APP, { recursive: true });
  change(`${APP}/App.swift`, [
    {
      place: '(AppDelegate.self)',
      replacement: '(PhoneDelegate.self)',
      unless: /\((?!AppDelegate)\w+\.self\)/,
    },
  ]);
  change(`${APP}/CapacitorView.swift`, [
    {
      place: ' CAPBridgeViewController()',
      replacement: ' PhoneViewController()',
      unless: /(?<!CAPBridge)ViewController\(\)/,
    },
  ]);

  change(`${APP}/Info.plist`, [
    { place: /(DevelopmentRegion<\/key>\s*<string>)[^<]*/, replacement: '$1es' },
    entry(
      'CFBundleURLTypes',
      '<array><dict><key>CFBundleURLSchemes</key><array><string>zelkoran</string></array></dict></array>',
    ),
    entry(
      'NSPhotoLibraryAddUsageDescription',
      '<string>Para guardar en tus fotos las imágenes que elijas.</string>',
    ),
    // PhoneDelegate passes on to Firebase what it needs
    entry('FirebaseAppDelegateProxyEnabled', '<false/>'),
  ]);
  const domains = Object.values(shared.appLinkHosts).map(
    (host) => `<string>applinks:${host}</string>`,
  );
  const rights = `${APP}/App.entitlements`;
  if (!existsSync(rights))
    writeFileSync(
      rights,
      `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
</dict>
</plist>
`,
    );
  change(rights, [
    entry('aps-environment', '<string>development</string>'),
    entry('com.apple.developer.associated-domains', '<array>\n\t</array>'),
    ...domains.map((domain) => ({
      place: /(associated-domains<\/key>\s*<array>)/,
      replacement: `$1\n\t\t${domain}`,
      unless: domain,
    })),
  ]);

  const version = shared.versionAppIos;
  const setting = (name: string, value: string | number): Change => ({
    place: new RegExp(`${name} = [^;]+;`, 'g'),
    replacement: `${name} = ${value};`,
  });
  const signing = 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;';
  const xcode = 'ios/App/App.xcodeproj/project.pbxproj';
  change(xcode, [
    setting('MARKETING_VERSION', version),
    buildNumber(xcode, 'CURRENT_PROJECT_VERSION = ', version),
    setting('IPHONEOS_DEPLOYMENT_TARGET', oldestIos),
    setting('developmentRegion', 'es'),
    { place: /(knownRegions = \(\s*)en,/, replacement: '$1es,', unless: '\tes,\n' },
    {
      place: /CODE_SIGN_STYLE/g,
      replacement: `${signing}\n\t\t\t\tCODE_SIGN_STYLE`,
      unless: signing,
    },
    ...xcodeFile(1, 'Phone.swift', 'sourcecode.swift', 'Sources'),
    ...xcodeFile(3, 'PrivacyInfo.xcprivacy', 'text.xml', 'Resources'),
    // the operator may have added the file in Xcode already
    ...(existsSync(push) && !readFileSync(xcode, 'utf8').includes('GoogleService-Info.plist')
      ? xcodeFile(5, 'GoogleService-Info.plist', 'text.plist.xml', 'Resources')
      : []),
    ...xcodeLibrary(
      7,
      'FirebaseMessaging',
      'https://github.com/firebase/firebase-ios-sdk.git',
      '12.0.0',
    ),
  ]);
}
