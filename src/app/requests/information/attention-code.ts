/** Makes up a number to name to the adviser. Nobody stores it: nothing can be found by it yet. */
export function attentionCode(): string {
  const number = String(Math.ceil(Math.random() * 999_998));
  return `AP${number}${number.length < 6 ? '0' : ''}`;
}
