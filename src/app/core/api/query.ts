type Value = string | number | boolean | readonly (string | number)[] | null | undefined;

/**
 * Builds "?a=1&b=2". Values are encoded, so that no text can change the request; the comma that
 * joins a list stays literal. A missing value is sent empty, as the back ends expect it.
 */
export function query(values: Readonly<Record<string, Value>>): string {
  const encode = (value: Value) =>
    encodeURIComponent(String(Array.isArray(value) ? value.join(',') : (value ?? '')));
  return `?${Object.entries(values)
    .map(([key, value]) => `${key}=${encode(value).replaceAll('%2C', ',')}`)
    .join('&')}`;
}
