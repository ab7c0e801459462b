import { Capacitor } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotifications } from '@capacitor/push-notifications';

/** Removes what the phone itself still has of a customer who has signed out. */
export async function removeTraces(): Promise<void> {
  await LocalNotifications.removeAllDeliveredNotifications();
  // until the next customer registers, no message comes
  if (!Capacitor.isPluginAvailable('NoPush')) await PushNotifications.unregister();
}
