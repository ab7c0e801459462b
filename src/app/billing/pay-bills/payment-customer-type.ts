const CODES: Readonly<Record<number, string>> = {
  1: 'Trio_JX',
  2: 'Trio_ST',
  3: 'TV_Fijo',
  4: 'Fijo_Internet',
  5: 'TV_Internet',
  6: 'Mono_Fijo',
  7: 'Mono_Internet',
  8: 'Mono_TV',
  9: 'Movil_ST',
  10: 'Movil_Rodived',
  11: 'Movil_TUN',
  12: 'Movil_JX',
  13: 'Trio_JX',
  14: 'Mono_Internet',
  15: 'Movil_ST',
};

/** How payments call a kind of product. A bill of the bundle is its mobile lines' or its home's. */
export const getCustomerType = (kind: number, codeService?: string): string =>
  kind === 1 && codeService === 'C' ? 'Movil_JX' : (CODES[kind] ?? '_UNDEFINED_');
