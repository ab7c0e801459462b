/** Where a product's bonuses are. Its name tells whether it has a bill, there as here. */
export function bonusPage(productName: string): string {
  const hasBill = ['Postpago', 'Trio', 'Internet'].some((word) => productName.includes(word));
  return `/intranet/summary/benefits${hasBill ? '' : '/prepago'}`;
}
