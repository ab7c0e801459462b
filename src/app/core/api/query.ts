type Value = string | number | boolean | readonly (string | number)[] | null | undefined;
type Pairs = readonly (readonly [string, Value])[];

/** A list of pairs can hold a key twice. */
export type QueryValues = Readonly<Record<string, Value>> | Pairs;

/**
 * Builds "?a=1&b=2". Values are encoded, so that no text can change the request; the comma that
 * joins a list stays literal. A missing value is sent empty, as the back ends expect it.
 */
export function query(values: QueryValues): string {
  const encode = (value: Value) =>
    encodeURIComponent(String(Array.isArray(value) ? value.join(',') : (value ?? '')));
  const pairs = (Array.isArray(values) ? values : Object.entries(values)) as Pairs;
  return `?${pairs
    .map(([key, value]) => `${key}=${encode(value).replaceAll('%2C', ',')}`)
    .join('&')}`;
}
