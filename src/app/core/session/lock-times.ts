const MINUTE = 60_000;
const startOfMinute = () => Math.floor(Date.now() / MINUTE) * MINUTE;

/**
 * Whether the lock with this end still runs. It ends with a minute: until the current one has passed, the
 * time counts as ahead. An end further away than a lock is long was written while the clock was wrong.
 */
export const isTimeInFuture = (time?: number | null) =>
  !!time && startOfMinute() < time && time <= lockEnd();

/** When a lock that starts now will end: a quarter of an hour, less the seconds of this minute. */
export const lockEnd = () => startOfMinute() + 15 * MINUTE;
