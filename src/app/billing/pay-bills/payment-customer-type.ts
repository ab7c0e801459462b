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

/** Code of a kind of product for payments. A bundle has two: for bills of its mobile lines ("C"), and of its home. */
export const getCustomerType = (kind: number, codeService?: string): string =>
  kind === 1 && codeService === 'C' ? 'Movil_JX' : (CODES[kind] ?? '_UNDEFINED_');
