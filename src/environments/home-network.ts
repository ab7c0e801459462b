import { environment } from './environment';

const { production } = environment;
/** Milliseconds to wait for a modem; shorter in development. */
const wait = production ? 60_000 : 2000;
const again = production ? 10_000 : 1000;

/** Milliseconds that the operations on a modem take, and the pauses before the app asks about them again. */
export const HomeNetworkTimings = {
  time_wait_status_listCredential: wait,
  time_await_reitento_listCredential: again,
  time_wait_status_updCredential: wait,
  time_await_reitento_red_credential: again,
  time_wait_status_bandStatus: wait,
  time_await_reitento_bandStatus: again,
  time_wait_status_deviceConected: wait,
  time_await_reitento_deviceConected: again,
  time_wait_status_nateo: wait,
  time_await_reintento_nateo: again,
  time_wait_status_nateo_add: wait,
  time_await_reintento_nateo_add: again,
  time_wait_status_nateo_update: wait,
  time_await_reintento_nateo_update: again,
  time_wait_status_rebootModem: wait,
  time_await_reitento_rebootModem: again,
  time_wait_status_resetFactory: wait,
  time_await_reitento_resetFactory: again,
  time_wait_status_refreshDecos: wait,
  time_await_reitento_refreshDecos: again,
} as const;

/** Minutes that a modem may take to restart. */
export const timeResetReboot = production
  ? { min_reset_inicio: 4, min_reset_reconectando: 2 }
  : { min_reset_inicio: 0.1, min_reset_reconectando: 0.1 };
