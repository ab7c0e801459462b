import { Phone } from '../../platform/phone';

/** Ids of the apps in the stores. */
const APPS = {
  facebook: { play: 'com.facebook.katana', apple: '284882215' },
  instagram: { play: 'com.instagram.android', apple: '389801252' },
} as const;

export type SharingApp = keyof typeof APPS;

/**
 * Address to open when an app cannot share the message: its page in the store, or the store's web page in a browser.
 * Only on an iPhone, Instagram itself opens.
 */
export function storeOf(
  app: SharingApp,
  { isAndroid, isNative }: Pick<Phone, 'isAndroid' | 'isNative'>,
): string {
  const { play, apple } = APPS[app];
  if (isAndroid)
    return isNative
      ? `market://details?id=${play}`
      : `https://play.google.com/store/apps/details?id=${play}`;
  if (!isNative) return `https://apps.apple.com/app/id${apple}`;
  return app === 'instagram' ? 'instagram://user' : `itms-apps://apps.apple.com/app/id${apple}`;
}
