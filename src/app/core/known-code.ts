/** Code of an order; empty for "0", with which the back end means that there is no code. */
export const knownCode = (code: string | number | null | undefined) =>
  Number(code) === 0 ? '' : String(code ?? '');
