import { map, OperatorFunction } from 'rxjs';

/**
 * Brings a reply into shape, once, where it arrives. Back ends write null for what they do not have: such
 * fields are left out, so that the app's defaults stand in for them. A reply of another kind, a list or a
 * text, has failed.
 */
export const recordReply = <T>(): OperatorFunction<T, T> =>
  map((reply) => {
    if (reply !== null && reply !== undefined && !isRecord(reply))
      throw new Error('The reply is of another kind.');
    return withoutNulls(reply);
  });

const isRecord = (value: unknown) => typeof value === 'object' && !Array.isArray(value);

function withoutNulls<T>(value: T): T {
  if (Array.isArray(value))
    return value
      .filter((entry) => entry !== null)
      .map((entry) => withoutNulls<unknown>(entry)) as T;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, field]) => field !== null)
      .map(([key, field]) => [key, withoutNulls<unknown>(field)]),
  ) as T;
}
