import { HttpResponse } from '@angular/common/http';
import { map, MonoTypeOperatorFunction } from 'rxjs';

/** Names of fields that are treated differently, at any depth of the reply. */
interface SpecialFields {
  /** Fields that stay as they came: null means something there, or the back end wants them back unchanged. */
  asIs?: readonly string[];
  /** Fields that become numbers: some back ends write them as texts. */
  numbers?: readonly string[];
}

/**
 * Brings a reply into shape, once, where it arrives. Back ends write null for missing fields: these are left out, so
 * that the app's defaults apply. A list or a text in place of a record is an error.
 */
export const recordReply = <T>(special: SpecialFields = {}): MonoTypeOperatorFunction<T> =>
  map((reply) => shaped(reply, special));

/** The same for a whole `HttpResponse`. */
export const recordBody = <T>(
  special: SpecialFields = {},
): MonoTypeOperatorFunction<HttpResponse<T>> =>
  map((reply) => reply.clone({ body: shaped(reply.body, special) }));

function shaped<T>(reply: T, special: SpecialFields): T {
  if (reply !== null && reply !== undefined && !isRecord(reply))
    throw new Error('The reply is of another kind.');
  return inShape(reply, special);
}

/** A list of records in a reply. A missing one counts as empty; anything else in its place is an error. */
export function listOf<T>(entries: readonly T[] | undefined): T[] {
  const list = entries ?? [];
  if (!Array.isArray(list) || !list.every((entry) => entry && isRecord(entry)))
    throw new Error('The list in the reply is of another kind.');
  return list as T[];
}

const isRecord = (value: unknown) => typeof value === 'object' && !Array.isArray(value);

function inShape<T>(value: T, special: SpecialFields): T {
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
        return [key, numbers.includes(key) ? asNumber(field) : inShape(field, special)];
      }),
  ) as T;
}

const asNumber = (field: unknown) =>
  typeof field === 'string' && field.trim() && !Number.isNaN(Number(field)) ? Number(field) : field;
