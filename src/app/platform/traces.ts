import { Capacitor, CapacitorCookies } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotifications } from '@capacitor/push-notifications';

/** Removes what the phone itself still has of a customer who has signed out. */
export async function removeTraces(): Promise<void> {
  // pages in frames know their visitor by them
  await CapacitorCookies.clearAllCookies();
  await LocalNotifications.removeAllDeliveredNotifications();
  // until the next customer registers, no message comes
  if (!Capacitor.isPluginAvailable('NoPush')) await PushNotifications.unregister();
}
