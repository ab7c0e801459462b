import { HttpResponse } from '@angular/common/http';
import { map, MonoTypeOperatorFunction } from 'rxjs';

/**
 * Brings a reply into shape, once, where it arrives. Back ends write null for what they do not have: such
 * fields are left out, so that the app's defaults stand in for them. A reply of another kind, a list or a
 * text, has failed.
 */
export const recordReply = <T>(): MonoTypeOperatorFunction<T> => map(shaped);

/** The same where the reply comes with its status. */
export const recordBody = <T>(): MonoTypeOperatorFunction<HttpResponse<T>> =>
  map((reply) => reply.clone({ body: shaped(reply.body) }));

function shaped<T>(reply: T): T {
  if (reply !== null && reply !== undefined && !isRecord(reply))
    throw new Error('The reply is of another kind.');
  return withoutNulls(reply);
}

/** A list of records that a reply holds. None is an empty one; anything else in its place has failed. */
export function listOf<T>(entries: readonly T[] | undefined): T[] {
  const list = entries ?? [];
  if (!Array.isArray(list) || !list.every((entry) => entry && isRecord(entry)))
    throw new Error('The list in the reply is of another kind.');
  return list as T[];
}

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
