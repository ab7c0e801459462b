import { storeOf } from './app-stores';

it.each([
  ['facebook', true, true, 'market://details?id=com.facebook.katana'],
  ['instagram', true, false, 'https://play.google.com/store/apps/details?id=com.instagram.android'],
  ['facebook', false, true, 'itms-apps://apps.apple.com/app/id284882215'],
  ['instagram', false, true, 'instagram://user'],
  ['instagram', false, false, 'https://apps.apple.com/app/id389801252'],
] as const)(
  'when %s cannot share (Android: %s, outside a browser: %s), the app opens %s',
  (app, isAndroid, isNative, link) => {
    expect(storeOf(app, { isAndroid, isNative })).toBe(link);
  },
);
