import { Capacitor, CapacitorCookies, registerPlugin } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotifications } from '@capacitor/push-notifications';

/** On iPhones alone: there Capacitor's plugins leave the cookies and the push token behind. */
const Traces = registerPlugin<{ remove(): Promise<void> }>('Traces');

/** Removes the notices that nobody has tapped, and on iPhones the number on the app's icon. */
export async function clearNotices(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return;
  // the plugin for push messages refuses until the phone is registered for them
  await LocalNotifications.removeAllDeliveredNotifications();
}

/** Removes what the phone itself still has of a customer who has signed out. */
export async function removeTraces(): Promise<void> {
  // pages in frames know their visitor by them
  await CapacitorCookies.clearAllCookies();
  await clearNotices();
  // until the next customer registers, no message comes
  if (!Capacitor.isPluginAvailable('NoPush')) await PushNotifications.unregister();
  // nor does the next one get those of this customer
  if (Capacitor.isPluginAvailable('Traces')) await Traces.remove();
}
