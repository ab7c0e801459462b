const MINUTE = 60_000;
const startOfMinute = () => Math.floor(Date.now() / MINUTE) * MINUTE;

/**
 * True while a lock that ends at `time` still runs. Seconds of the present time are ignored. An end that is further
 * away than a lock lasts does not count: it was stored while the phone's clock was wrong.
 */
export const isTimeInFuture = (time?: number | null) =>
  !!time && startOfMinute() < time && time <= lockEnd();

/** End of a lock that starts now: 15 minutes after the beginning of this minute. */
export const lockEnd = () => startOfMinute() + 15 * MINUTE;
