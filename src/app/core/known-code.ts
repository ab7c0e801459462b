/** Code of an order; empty for "0", which stands for none. */
export const knownCode = (code: string | number | null | undefined) =>
  Number(code) === 0 ? '' : String(code ?? '');
