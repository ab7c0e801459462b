import { Capacitor, CapacitorCookies, registerPlugin } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotifications } from '@capacitor/push-notifications';

/** iPhones only: there Capacitor's own plugins leave the cookies and the push token behind. */
const Traces = registerPlugin<{ remove(): Promise<void> }>('Traces');

/** Removes the notices that nobody has tapped, and on iPhones the number on the app's icon. */
export async function clearNotices(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return;
  // the plugin for push messages refuses while the phone is not registered for them
  await LocalNotifications.removeAllDeliveredNotifications();
}

/** Removes what the phone itself still has of a customer who has signed out. */
export async function removeTraces(): Promise<void> {
  // the push service can hear of it only over a network. The next start tells it, too
  if (!navigator.onLine) addEventListener('online', () => void removeTraces(), { once: true });
  // pages in frames recognise their visitor by cookies
  await CapacitorCookies.clearAllCookies();
  await clearNotices();
  // ends push messages until the next customer registers
  if (!Capacitor.isPluginAvailable('NoPush')) await PushNotifications.unregister();
  // else the next customer could get the messages of this one
  if (Capacitor.isPluginAvailable('Traces')) await Traces.remove();
}
