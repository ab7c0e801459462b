/** Names by product kind; a kind without one shows the name of its product. */
export const BundleNames: Readonly<Partial<Record<number, string>>> = {
  1: 'Zelkoran Total',
  2: 'Vazu',
  4: 'Ziz Idadavad',
  5: 'Ziz Idadavad TV',
};
