import { HttpResponse } from '@angular/common/http';
import { map, MonoTypeOperatorFunction } from 'rxjs';

/** Fields that are not like others, by their names, wherever in the reply they stand. */
interface Special {
  /** Left as they came: a null in them says something, or the back end wants them back so. */
  asIs?: readonly string[];
  /** Compared or reckoned with; some back ends write them as texts. */
  numbers?: readonly string[];
}

/**
 * Brings a reply into shape, once, where it arrives. Back ends write null for what they do not have: such
 * fields are left out, so that the app's defaults stand in for them. A reply of another kind, a list or a
 * text, has failed.
 */
export const recordReply = <T>(special: Special = {}): MonoTypeOperatorFunction<T> =>
  map((reply) => shaped(reply, special));

/** The same where the reply comes with its status. */
export const recordBody = <T>(special: Special = {}): MonoTypeOperatorFunction<HttpResponse<T>> =>
  map((reply) => reply.clone({ body: shaped(reply.body, special) }));

function shaped<T>(reply: T, special: Special): T {
  if (reply !== null && reply !== undefined && !isRecord(reply))
    throw new Error('The reply is of another kind.');
  return inShape(reply, special);
}

/** A list of records that a reply holds. None is an empty one; anything else in its place has failed. */
export function listOf<T>(entries: readonly T[] | undefined): T[] {
  const list = entries ?? [];
  if (!Array.isArray(list) || !list.every((entry) => entry && isRecord(entry)))
    throw new Error('The list in the reply is of another kind.');
  return list as T[];
}

const isRecord = (value: unknown) => typeof value === 'object' && !Array.isArray(value);

function inShape<T>(value: T, special: Special): T {
  const { asIs = [], numbers = [] } = special;
  if (Array.isArray(value))
    return value
      .filter((entry) => entry !== null)
      .map((entry) => inShape<unknown>(entry, special)) as T;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key, field]) => field !== null || asIs.includes(key))
      .map(([key, field]: [string, unknown]) => {
        if (asIs.includes(key)) return [key, field];
        return [key, numbers.includes(key) ? inNumbers(field) : inShape(field, special)];
      }),
  ) as T;
}

const inNumbers = (field: unknown) =>
  typeof field === 'string' && field.trim() && !Number.isNaN(Number(field)) ? Number(field) : field;
