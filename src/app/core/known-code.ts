/** An order that was answered without a code has "0" in its place. */
export const knownCode = (code: string | number | null | undefined) =>
  Number(code) === 0 ? '' : String(code ?? '');
